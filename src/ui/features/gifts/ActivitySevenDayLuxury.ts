/*
 * Draws the gifts of a running activity day by day, and below them totals that depend on how many
 * days were claimed. On opening, refr asks the server about the activity's group, while draw works
 * from what gd.sevenDays holds at that moment. The config rows are grouped by day, and LuxuryDay
 * turns a group into claims through giftClaim. Both the claims and the count of claimed days go
 * through stateOf, so they cannot disagree.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { activityDay, isRunning } from '#logic/activities/running';
import { openPay } from '#logic/host/pay';
import { groupBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Gift = RowOf<'master'>[number];

const PAGE = 143;

/**
 * The first entry alone decides. Without one the state number falls back to 0.
 */
const stateOf = ({ activityid, day, group }: Gift): Claim['state'] =>
  numberedState(gd.sevenDays.getDayMasterTrialInfo(activityid, day, group)[0]?.rewardState ?? 0);

function giftClaim(gift: Gift, today: number): Claim {
  const { activityid, day, group, money, reward } = gift;
  const state = stateOf(gift);
  // A paid gift can be recharged for on its own day only; on other days the claim has no way to go
  // and says missed or not yet.
  const canPay = money > 0 && day === today;
  // The title divides money by 100, so 600 reads as 6元.
  return {
    key: `luxury ${activityid} ${day} ${group}`,
    reward,
    title: money > 0 ? `当日充${money / 100}元` : '登录即领',
    state,
    word: state !== 'ahead' ? undefined : canPay ? '前往充值' : day < today ? '已错过' : '未到',
    claim: () => ActivityModel.ins().send107(activityid, day, group),
    go: canPay ? openPay : undefined,
  };
}

/** A day of the seven: what it gives to everybody, and what to who recharges. */
class LuxuryDay extends skinned(ItemRenderer<{ gifts: readonly Gift[]; today: number }>, 'LuxuryDaySkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { gifts, today } = this.data;
    // The gifts were grouped by day, so the first one speaks for the whole group.
    const day = gifts[0]?.day ?? 0;
    this.txt_day.text = `第${day}天`;
    this.img_today.visible = day === today;
    this.list.show(gifts.map((gift) => giftClaim(gift, today)));
  }
}

/** Seven days with gifts, and what the server gives on top for days that were claimed. */
export class ActivitySevenDayLuxury extends skinned(PopUpBase, 'ActivitySevenDayLuxurySkin') {
  protected override subjects = () => [gd.sevenDays, gd.recharge, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.days.itemRenderer = LuxuryDay;
  }

  override refr(): void {
    super.refr();
    const row = rowsWith(cm.activitys, 'showType', PAGE).find(isRunning);
    if (row) ActivityModel.ins().send3(row.group);
  }

  protected override draw(): void {
    const row = rowsWith(cm.activitys, 'showType', PAGE).find(isRunning);
    this.txt_none.visible = !row;
    if (!row) {
      this.days.show([]);
      this.totals.show([]);
      return;
    }
    this.txt_time.until(row);
    const today = activityDay(row);
    const days = [...groupBy(cm.master[row.id] ?? [], ({ day }) => day).values()];
    this.days.show(days.map((gifts) => ({ gifts, today })));
    // A day counts once, however many of its gifts were claimed. The progress below is capped: 5
    // claimed days against a value of 3 show 3 of 3.
    const claimed = days.filter((gifts) => gifts.some((gift) => stateOf(gift) === 'claimed')).length;
    this.totals.show(
      (cm.mastershow[row.id] ?? []).map(({ id, value, reward }) => ({
        key: `luxury total ${id}`,
        reward,
        title: `领满${value}天`,
        now: Math.min(claimed, value),
        target: value,
        state: gd.sevenDays.masterTrialGar.includes(id) ? 'claimed' : 'ahead',
        word: gd.sevenDays.masterTrialGar.includes(id) ? undefined : '自动发放',
        // Nothing to send: these rewards are handed out by the server, as the word on the row
        // says.
        claim: () => {},
      })),
    );
  }
}
