/*
 * Turns the number that a beast challenge ends with into the texts, rewards and buttons of the
 * result window. The step fought comes from the shared `gd.xiongshou`, not from the result, so it
 * must still be the one just played.
 */
import { checkCondition } from '#logic/conditions/check';
import { numbers } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Outcome, ResultPop } from '#ui/units/panels/ResultPop';
import { rewardCells } from '#ui/units/rewardCells';
import { leaveInstance } from '#ui/units/panels/leaveInstance';
import { ZhenFaMiJingIconRender } from './ZhenFaMiJingResultPop';

const LOST = -1;

/** How a step of the beast challenge has ended; who has lost sees where he can grow. */
export class XiongShouTiaoZhanResultPop extends skinned(ResultPop<number>, 'BeastResultSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.hints.itemRenderer = ZhenFaMiJingIconRender;
  }

  protected override outcome(result: number): Outcome {
    const step = gd.xiongshou.fought;
    // Any number but -1 counts as a victory.
    const won = result !== LOST;
    // The step after this one, looked up within the same type. It is offered only if it exists and
    // the condition of its instance is met.
    const after = cm.xiongshoutiaozhan[step?.type ?? 0]?.[step?.nextid ?? 0];
    const next = after && checkCondition(cm.duplicate[after.duplicateid]?.condition) ? after : undefined;
    this.hints.show(won ? [] : numbers(step?.shibai));
    const leave = { caption: '离开', run: leaveInstance };
    const again = won ? next : step;
    const fight = {
      caption: won ? '继续挑战' : '重新挑战',
      // Storing `again` makes it the step at hand for the fight just asked for. The check is
      // needed because this button is built even when there is no step to fight.
      run: () => {
        if (!again) return;
        DuplicateModel.ins().send2(again.duplicateid);
        gd.xiongshou.cfg = again;
      },
    };
    return {
      won,
      rewards: won ? rewardCells(step?.reward) : [],
      ...(won ? {} : { note: '打不过？去这些地方变强' }),
      ways: won && next ? [fight, leave] : won ? [leave] : [leave, fight],
      next: won && next ? '秒后进入下一层' : '秒后退出',
    };
  }
}
