/*
 * Three thin pages that follow gd.task and pass ready-made claims to their lists: one shows all
 * groups as tabs, one only the claims of the first group, and one the welfare tasks. Order and
 * state of the claims are settled before they get here.
 */
import { trialGroups, welfareClaims } from '#data/activity/trialClaims';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** A board of tasks, a tab for each difficulty. */
export class TrialsPage extends skinned(ActivityPage, 'TrialsPageSkin') {
  static readonly showTypes = [45_001];
  protected override subjects = () => [gd.task];

  protected override draw(): void {
    this.groups.show(trialGroups(this.row.id));
  }
}

/** The tasks of one difficulty. */
export class SupremeTrialsPage extends skinned(ActivityPage, 'SupremeTrialsPageSkin') {
  static readonly showTypes = [45_002];
  protected override subjects = () => [gd.task];

  protected override draw(): void {
    // Only the first group is read, and without one the list is emptied.
    this.list.show(trialGroups(this.row.id)[0]?.claims ?? []);
  }
}

/** Tasks that pay a little more. */
export class WelfareTasksPage extends skinned(ActivityPage, 'WelfareTasksPageSkin') {
  static readonly showTypes = [460_006];
  protected override subjects = () => [gd.task];

  protected override draw(): void {
    this.list.show(welfareClaims());
  }
}
