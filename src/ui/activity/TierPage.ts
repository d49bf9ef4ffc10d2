import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { goalClaim } from '#data/activity/goalClaims';
import { untilTomorrow } from '#data/activity/untilTomorrow';
import { type Claim, isReady } from '#data/shapes/claims';
import { sharing } from '#logic/activities/sharing';
import type { ActivityRow } from '#logic/activities/running';
import { openPay } from '#logic/host/pay';
import { BoxUtil } from '#logic/items/BoxUtil';
import { itemCount } from '#logic/text/items';
import { toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { LookPanel } from '#ui/framework/tips/LookPanel';
import { ActivityPage } from './ActivityPage';

type Goal = RowOf<'activitygoals'>[number];

/** Items that give a title or clothes. */
const GIVES_LOOK = 4;
/** The goal for all days together. */
const FINAL = 2;

const goalsOf = ({ id }: ActivityRow): readonly Goal[] => cm.activitygoals[id] ?? [];
export const finalOf = (tier: ActivityRow): Goal | undefined =>
  goalsOf(tier).findLast(({ type }) => type === FINAL);

/**
 * Rewards for a number of days, in tiers: each tier is an activity with a tab of its own, rewards for its days and a final
 * one. Its skin has the base "TierPageSkin".
 */
export class TierPage extends skinned(ActivityPage, 'TierPageSkin') {
  protected override subjects = () => [gd.activity, gd.recharge];
  private readonly look = LookPanel.within(this.grp_look);
  private shownLook = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  protected tierName({ param }: ActivityRow): string {
    return `累充${toNumber(param) / 100}元`;
  }

  protected dayClaim(goal: Goal): Claim {
    return { ...goalClaim(goal), title: `第${goal.goal}天`, target: undefined, go: openPay };
  }

  protected finalClaim(goal: Goal): Claim {
    return { ...goalClaim(goal), go: openPay };
  }

  /** Whether a thing is praised rightly: only the final reward of some tiers brings it, perhaps in a box. */
  protected brings(final: Claim | undefined, itemId: number): boolean {
    return BoxUtil.getItemOrBox(final?.reward ?? '').some((held) => held.itemId === itemId);
  }

  /** Draws the page's own parts. */
  protected drawTier(_tier: ActivityRow, _final: Claim | undefined): void {}

  protected override draw(): void {
    const tiers = sharing(this.row).map((row) => ({
      key: row.id,
      name: this.tierName(row),
      dot: goalsOf(row).map(goalClaim).some(isReady),
    }));
    this.tabs.show(tiers);
    const tier = cm.activitys[this.tabs.chosen ?? 0] ?? this.row;
    const days = goalsOf(tier).filter(({ type }) => type !== FINAL);
    this.list.show(days.map((goal) => untilTomorrow(this.dayClaim(goal), goal)));
    const last = finalOf(tier);
    const final = last && untilTomorrow(this.finalClaim(last), last);
    this.final.visible = !!final;
    this.final.data = final ?? null;
    this.drawLook(itemCount(final?.reward)?.itemId ?? 0);
    this.drawTier(tier, final);
  }

  /** How the final reward looks on the hero, when it is something to wear. */
  protected drawLook(itemId: number): void {
    if (itemId === this.shownLook) return;
    this.shownLook = itemId;
    const row = cm.item[itemId];
    const isLook = row?.[ItemColumn.useKind] === GIVES_LOOK && this.look.draw(row, { ofTitle: true });
    if (!isLook) this.look.clear();
    this.look.visible = isLook;
    this.img_prize.visible = !isLook;
  }
}
