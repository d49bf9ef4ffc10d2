/*
 * Lists the goals of a recharge activity as claims, those that are ready first, and writes the sum
 * recharged so far. The row getter may put another activity in place of the page's own, and draw
 * takes everything from that row.
 */
import { goalClaims } from '#data/activity/goalClaims';
import { forRecharge } from '#data/activity/rechargeClaims';
import { readyFirst } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { follow } from '#logic/links';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Activities of this type lead elsewhere. */
const LEADING = 202;
/** Of these the page shows one after the other. */
const SUCCESSIVE = 172;

/** Rewards for sums of recharges, below each other. */
export class SumRechargePage extends skinned(ActivityPage, 'SumRechargePageSkin') {
  static readonly showTypes = [37, SUCCESSIVE];
  protected override subjects = () => [gd.activity, gd.recharge];
  protected override readonly rulesId = 2612;

  override get row(): ActivityRow {
    const row = super.row;
    // When no successive activity is found, the page's own row is used.
    return (row.showType === SUCCESSIVE && gd.activity.getLeichongActNew()) || row;
  }

  protected override draw(): void {
    // The getter is read once, so that id, type and link belong to the same activity.
    const { id, activityType, link } = this.row;
    const claims = goalClaims(id).map((claim) =>
      activityType === LEADING && claim.state === 'ahead'
        ? { ...claim, go: () => follow(link) }
        : forRecharge(claim),
    );
    this.list.show(readyFirst(claims));
    // The 0 serves an empty list, for which Math.max alone would give -Infinity. Sums of 30 and 50
    // show 50.
    this.txt_mine.text = `已充值：${Math.max(0, ...claims.map(({ now = 0 }) => now))}元`;
  }
}
