import { present } from '#logic/lists';
import { cm, gd } from '#registry';
import { PrizesPop } from '#ui/units/panels/PrizesPop';

const OWN_SCORE = 1;

/** What so many points bring in the battle of two sides. */
const rewardOf = (score: number): string =>
  Object.values(cm.biqiReward).findLast(({ type, needPoints }) => type === OWN_SCORE && needPoints <= score)
    ?.reward ?? '';

/** How the battle of two sides stands, or has ended. */
export class BiQiRanking extends PrizesPop {
  protected override subjects = () => [gd.biqi];

  protected override sheets() {
    const rows = present(gd.biqi.biqiRankData).map(({ rank, name, score, self }) => {
      return { rank, name, score, own: self === 1, reward: rewardOf(score) };
    });
    return [{ name: '', title: '战场排行', columns: ['玩家', '积分'] as const, rows }];
  }
}
