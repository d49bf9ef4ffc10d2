/*
 * Adapts the common investment plan to a tower, taking the activity from the data the page was
 * opened with. The activity picks the tower, and the tower picks the window to climb in. The deal
 * and the claims come from PlanPage and are then narrowed for an activity that has ended or a
 * player who hasn't invested.
 */
import { TOWERS } from '#data/towers/towers';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { rowsWith } from '#logic/rows';
import { gd, cm, uim } from '#registry';
import { PlanPage, type Step, type StepClaim } from '#ui/features/payment/PlanPage';
import type { Deal } from '#ui/units/common/Act';

/** The investment plan of a tower beside the tabs of a hub. */
export class TowerFundPage extends PlanPage {
  static readonly showTypes = [42004];
  protected override subjects = () => [gd.investments, gd.linglongtouziData, gd.tongtianroad];
  protected override readonly word = '投资';

  private get row(): ActivityRow {
    return this.opd.data as unknown as ActivityRow;
  }

  protected override get tower(): number {
    return rowsWith(cm.linglongtouzi, 'activityId', this.row.id)[0]?.type ?? 1;
  }

  protected override dealOf(isBought: boolean): Deal {
    const deal = super.dealOf(isBought);
    // Who has invested keeps the full deal after the end; for others only the caption is left.
    return isBought || isRunning(this.row) ? deal : { caption: deal.caption, hint: '活动已结束' };
  }

  /** Floors ahead are worth little to who hasn't invested. */
  protected override claimOf(step: Step, isBought: boolean): StepClaim {
    const claim = super.claimOf(step, isBought);
    // Ready claims pass unchanged even without an investment; the rest lose their way to go and
    // answer a tap with the refusal.
    if (isBought || claim.state === 'ready') return claim;
    return { ...claim, word: '未投资', go: undefined, refusal: '未投资' };
  }

  protected override myCreated(): void {
    super.myCreated();
    this.width = 754;
  }

  protected override climb(): void {
    uim.leave();
    uim.show(TOWERS[this.tower]?.window ?? 0);
  }
}
