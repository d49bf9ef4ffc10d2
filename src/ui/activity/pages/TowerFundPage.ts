/*
 * Shows a tower's investment plan as an activity page, taking the tower from the plan row of the
 * activity.
 */
import { TOWERS } from '#data/towers/towers';
import type { ActivityRow } from '#logic/activities/running';
import { rowsWith } from '#logic/rows';
import { cm, uim } from '#registry';
import { PlanPage } from '../../features/payment/PlanPage';

/** The investment plan of a tower beside the tabs of a hub. */
export class TowerFundPage extends PlanPage {
  static readonly showTypes = [42004];

  /**
   * Without a plan row for the activity, tower 1 is taken.
   */
  protected override get tower(): number {
    const { id } = this.opd.data as unknown as ActivityRow;
    return rowsWith(cm.linglongtouzi, 'activityId', id)[0]?.type ?? 1;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.width = 754;
  }

  /**
   * Leaves the present window before opening the tower's own.
   */
  protected override climb(): void {
    uim.leave();
    uim.show(TOWERS[this.tower]?.window ?? 0);
  }
}
