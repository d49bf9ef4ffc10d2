/*
 * Shows recharge rewards as cards with a line for what was paid. The base draws; each page
 * supplies its `claims` and turns them, or the day's sum, into the text of `paid`. One page adds a
 * link to its rules, and the other hides that link.
 */
import { goalClaim, goalClaims } from '#data/activity/goalClaims';
import { forRecharge } from '#data/activity/rechargeClaims';
import { type Claim, readyFirst } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { ActivityPage } from '#ui/activity/ActivityPage';

const RULES = 749;
const HEAVEN = 2757;

/** Rewards for sums of recharges, a card each. */
abstract class RechargeCardsPage extends skinned(ActivityPage, 'RechargeCardsPageSkin') {
  protected override subjects = () => [gd.activity, gd.recharge];
  protected abstract claims(): Claim[];
  protected abstract paid(claims: readonly Claim[]): string;

  protected override draw(): void {
    // Built once per draw, so the cards and the paid sum rest on the same claims.
    const claims = this.claims();
    this.list.show(claims.map(forRecharge));
    this.txt_paid.text = this.paid(claims);
  }
}

/** What opens the way to the ingot paradise. */
export class IngotHeavenPage extends RechargeCardsPage {
  static readonly showTypes = [19858];

  protected override myCreated(): void {
    super.myCreated();
    this.txt_link.label = '元宝天堂说明';
    // A second tap on the link hides the rules again. The description is read at the tap.
    onTap(this.txt_link, () => uim.showOrHide(RULES, new UIData(0, this.row.description)));
  }

  protected override tellOf(row: ActivityRow): void {
    super.tellOf(row);
    // Has to follow the base call, so that this text is the one that stays.
    this.txt_desc.textFlow = Html.toEle(Lang.getId(HEAVEN));
  }

  protected claims = (): Claim[] => goalClaims(this.row.id);
  protected paid = (): string => `今日已充值：${gd.recharge.dayTotalRechargeNew / 100}元`;
}

/** Recharges of a weekend. */
export class WeekendRechargePage extends RechargeCardsPage {
  static readonly showTypes = [170_001, 200_011];

  protected override myCreated(): void {
    super.myCreated();
    this.txt_time.before = '活动剩余时间：';
    this.txt_link.visible = false;
  }

  protected claims(): Claim[] {
    // A goal needs both a bean from the server and fulfilled conditions to get a card.
    const goals = (cm.activitygoals[this.row.id] ?? []).filter(
      ({ id, goal, type, conditions }) =>
        gd.activity.getActivityBean(id, goal, type) && checkCondition(conditions),
    );
    // Sorted by type and then by goal, before `readyFirst` arranges the claims by state.
    return readyFirst(goals.toSorted((a, b) => a.type - b.type || a.goal - b.goal).map(goalClaim));
  }

  /**
   * Takes the furthest progress among the claims rather than their sum. The 0 keeps an empty list
   * from giving minus infinity.
   */
  protected paid = (claims: readonly Claim[]): string =>
    `已充值：${Math.max(0, ...claims.map(({ now = 0 }) => now))}元`;
}
