import { BoxUtil } from '#logic/items/BoxUtil';
import { toNumber } from '#logic/text/joined';
import { FirechinesedragonModel } from '#net/models/FirechinesedragonModel';
import { cm, gd } from '#registry';
import { type Outcome, ResultPop } from '#ui/units/panels/ResultPop';

/** The lord of a floor on the way down to the fire qilin has fallen: his reward, and the way on. */
export class QilinResultPop extends ResultPop {
  private floor = 0;

  protected override outcome(): Outcome {
    this.floor = gd.running.cfgId;
    const row = cm.duplicate[this.floor];
    return {
      won: true,
      note: `${row?.tips ?? ''}奖励`,
      rewards: BoxUtil.getBoxList(toNumber(row?.showRewards)),
      ways: [{ caption: '领取' }],
      next: '秒后自动领取',
    };
  }

  /** However it closes, the reward of the floor that it told of is taken, once. */
  protected override closed(): void {
    super.closed();
    FirechinesedragonModel.ins().send2(this.floor);
    FirechinesedragonModel.ins().send1();
  }
}
