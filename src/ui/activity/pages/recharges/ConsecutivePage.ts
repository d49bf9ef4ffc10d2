/*
 * Adapts the tier page to recharges on consecutive days: it names tiers by their price, colours
 * that price in each day's title, and draws the praised item and today's progress.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { numbers, toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { TierPage } from '#ui/activity/TierPage';

/** The item that is praised beside the days, by career. */
const PRIZE = 46070;
/** The group whose final reward isn't shown on the hero. */
const PLAIN_GROUP = 3;

/**
 * `param` holds hundredths of a yuan, so "3000" gives 30.
 */
const yuanOf = ({ param }: ActivityRow): number => toNumber(param) / 100;

/** Rewards for recharging so much on one day after the other. */
export class ConsecutivePage extends skinned(TierPage, 'ConsecutivePageSkin') {
  static readonly showTypes = [223];

  protected override tierName(tier: ActivityRow): string {
    return `连充${yuanOf(tier)}元`;
  }

  protected override dayClaim(goal: RowOf<'activitygoals'>[number]): Claim {
    const tier = cm.activitys[goal.id];
    const price = tier ? yuanOf(tier) : 0;
    // Both sides are in yuan here: 3000 recharged against a price of 30 just reaches it and takes
    // 50. A missing tier has price 0, which is always reached.
    const colour = gd.recharge.dayTotalRecharge / 100 >= price ? 50 : 49;
    const claim = super.dayClaim(goal);
    const title = goal.goalShow.replace('{s}', Html.str1(price, colour));
    // A goal with an empty `goalShow` keeps the title from the base.
    return { ...claim, title: title || claim.title };
  }

  protected override drawLook(itemId: number): void {
    super.drawLook(this.row.group === PLAIN_GROUP ? 0 : itemId);
  }

  protected override drawTier(tier: ActivityRow, final: Claim | undefined): void {
    // Careers count from 1 and the list from 0, so career 2 takes the second number.
    const prize = numbers(cm.global[PRIZE]?.value)[gd.player.career - 1] ?? 0;
    this.item.data = rewardCells(`${prize}#1`)[0] ?? null;
    this.grp_prize.visible = this.brings(final, prize);
    this.txt_paynum.text = `已连充${gd.activity.getAct3to4Day(tier.id)}天`;
    // The count of days goes away once the final reward is no longer ahead.
    this.txt_paynum.visible = !final || final.state === 'ahead';
    this.txt_num.text = `今日充值：${gd.recharge.dayTotalRecharge / 100}/${yuanOf(tier)}元`;
  }
}
