import { isFloorOpen } from '#data/towers/towers';
import { BoxUtil } from '#logic/items/BoxUtil';
import { cm, gd } from '#registry';
import { type Outcome, ResultPop } from '#ui/units/panels/ResultPop';
import { leaveInstance } from '#ui/units/panels/leaveInstance';

interface FloorResult {
  /** The tower; after a death it is the one that the hero is in. */
  type?: number;
  configId: number;
  success: number;
}

/** How the fight for a floor of a tower has ended. */
export class TongTianLuResultPop extends ResultPop<FloorResult> {
  protected override outcome({ type, configId, success }: FloorResult): Outcome {
    const floor = cm.tongtian[configId];
    const next = cm.tongtian[floor?.nextId ?? 0];
    const tower = type ?? gd.tongtianroad.tower;
    const leave = { caption: '离开', run: leaveInstance };
    const fight = { run: () => gd.tongtianroad.challenge(tower) };
    if (!success) {
      return {
        won: false,
        rewards: BoxUtil.getItem(floor?.show),
        ways: [leave, { ...fight, caption: '重新挑战' }],
        next: '秒后退出',
      };
    }
    const rewards = BoxUtil.getItem(floor?.rewards);
    if (!next || !isFloorOpen(next)) {
      return { won: true, rewards, ways: [leave], next: '秒后退出' };
    }
    return { won: true, rewards, ways: [{ ...fight, caption: '继续挑战' }, leave], next: '秒后进入下一层' };
  }
}
