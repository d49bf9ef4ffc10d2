import { cm } from '#registry';
import { prizes, PrizesPop } from '#ui/units/panels/PrizesPop';

const OWN_SCORE = 1;

/** What the battle of two sides pays: for points, and for the side that wins. */
export class BiQiPrizes extends PrizesPop {
  protected override sheets() {
    const rows = Object.values(cm.biqiReward);
    const points = rows.filter(({ type }) => type === OWN_SCORE);
    const victory = rows.filter(({ type }) => type !== OWN_SCORE);
    return [
      { name: '积分', title: '积分奖励', rows: prizes(points, ({ needPoints }) => `${needPoints}积分`) },
      { name: '胜方', title: '胜方奖励', rows: prizes(victory, () => '胜方每人') },
    ];
  }
}
