import type { RowOf } from '#config/tables';
import { goalClaim } from '#data/activity/goalClaims';
import { type Claim, isReady } from '#data/shapes/claims';
import { sharing } from '#logic/activities/listed';
import type { ActivityRow } from '#logic/activities/running';
import { openPay } from '#logic/pay';
import { toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ActivityPage } from './ActivityPage';

type Goal = RowOf<'activitygoals'>[number];

/** The goal for all days together. */
const FINAL = 2;

/**
 * Rewards for recharging on a number of days, in tiers: each tier is an activity with a tab of its own, rewards for its
 * days and a final one. Its skin has the base "TierPageSkin".
 */
export class TierPage extends skinned(ActivityPage, 'TierPageSkin') {
  protected override subjects = () => [gd.activity, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  /** The chosen tier. */
  get tier(): ActivityRow {
    return cm.activitys[this.tabs.chosen ?? 0] ?? this.row;
  }

  protected tierName({ param }: ActivityRow): string {
    return `累充${toNumber(param) / 100}元`;
  }

  protected dayClaim(goal: Goal): Claim {
    return { ...goalClaim(goal), title: `第${goal.goal}天`, target: undefined, go: openPay };
  }

  protected finalClaim(goal: Goal): Claim {
    return goalClaim(goal);
  }

  /** Draws the page's own parts. */
  protected drawTier(_tier: ActivityRow, _final: Claim | undefined): void {}

  protected override draw(): void {
    const tiers = sharing(this.row);
    const dot = ({ id }: ActivityRow) => (cm.activitygoals[id] ?? []).map(goalClaim).some(isReady);
    this.tabs.show(tiers.map((row) => ({ key: row.id, name: this.tierName(row), dot: dot(row) })));
    const { tier } = this;
    const goals = cm.activitygoals[tier.id] ?? [];
    const final = goals.findLast(({ type }) => type === FINAL);
    const claim = final && this.finalClaim(final);
    this.list.show(goals.filter(({ type }) => type !== FINAL).map((goal) => this.dayClaim(goal)));
    this.final.visible = !!claim;
    this.final.data = claim ?? null;
    this.drawTier(tier, claim);
  }
}
