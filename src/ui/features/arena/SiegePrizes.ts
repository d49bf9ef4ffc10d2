import { cm } from '#registry';
import { prizes, PrizesPop } from '#ui/units/panels/PrizesPop';

/** What the points of the siege pay. */
export class SiegePrizes extends PrizesPop {
  protected override sheets() {
    return [
      { name: '', title: '攻城积分奖励', rows: prizes(cm.sbkRewardpoint, ({ point }) => `${point}积分`) },
    ];
  }
}
