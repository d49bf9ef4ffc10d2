/*
 * Sells the one pack that fits the hero's age in days and lets a wheel show by how much its
 * contents are multiplied. The rate arrives through update(), passes into the spin, turns the
 * wheel and ends in the result window. draw() shows the pack, its deadline and a track of rewards
 * for the number of purchases, and it holds back while a spin is busy.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import type { Claim } from '#data/shapes/claims';
import { rowsWith } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { DAY_SECONDS } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import { Draw } from '#ui/units/draws/Draw';
import { money, type Offer } from '#ui/units/offers/Offer';
import { ActivityPage } from '#ui/activity/ActivityPage';

const [RULES, RESULT] = [3329, 895];
const SPUN = 812;
const MOST = 10;

/** A pack whose contents a wheel multiplies after the purchase. */
export class CritPacksPage extends skinned(ActivityPage, 'CritPacksPageSkin') {
  static readonly showTypes = [480001];
  protected override subjects = () => [gd.activity, gd.draws, gd.recharge, gd.serv];
  /**
   * Nothing is sent from here, because the spin starts from a rate that update() receives. The
   * result reads the pack when it is told, not when the wheel starts.
   */
  private readonly spin = new Draw<number>(this, {
    send() {},
    play: (rate, done) => this.wheel.run([rate], done),
    told: (rate) => void uim.show(RESULT, new UIData({ rate, reward: this.pack?.showReward })),
    changed: () => this.redraw(),
  });

  /** The pack for the days that the hero is old. */
  private get pack(): RowOf<'baojihaoli'> | undefined {
    const { createDay } = gd.serv;
    // If ranges overlap, the later row wins. A missing bound counts as 0, so a row without a last
    // day matches no hero of day 1 or older.
    return rowsWith(cm.baojihaoli, 'activityId', this.row.id).findLast((row) => {
      const [from = 0, to = 0] = numbers(row.createDay);
      return from <= createDay && createDay <= to;
    });
  }

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
  }

  override refr(): void {
    super.refr();
    gd.draws.baoJiHaoLiRed = false;
    gd.angler.sendNotif(Notif.RED_DOTS);
    ActivityModel.ins().send322(this.row.id);
    this.wheel.show(this.prizes());
  }

  private prizes() {
    const [first] = itemCounts(this.pack?.showReward);
    // Only the pack's first item is pictured. A count of 100 gives ten prizes from 100 to 1000,
    // with keys 1 to 10 that equal the rate.
    return Array.from({ length: MOST }, (_, i) => ({
      key: i + 1,
      item: first ? `${first.itemId}#${first.count * (i + 1)}` : '',
      note: `${i + 1}倍`,
    }));
  }

  override update(id: number, data?: unknown): void {
    if (id === SPUN && typeof data === 'number' && data > 0) this.spin.show(data);
  }

  protected override draw(): void {
    const { pack } = this;
    this.grp_pack.visible = !!pack;
    // Leaving here during a spin keeps the old counts on screen until the draw reports a change
    // and redraw() runs.
    if (!pack || this.spin.busy) return;
    const { count = 0, dailyCount = 0, rewardList = [] } = gd.draws.baoJiHaoLi ?? {};
    const [, lastDay = 0] = numbers(pack.createDay);
    const { curZeroTime, createDay } = gd.serv;
    // curZeroTime is in milliseconds, the timer in seconds. For a pack that lasts to day 7 and a
    // hero on day 5, the end is 3 days after curZeroTime, so the last day counts in full.
    this.txt_time.until(curZeroTime / 1000 + DAY_SECONDS * (lastDay - createDay + 1));
    this.txt_count.text = `已购买${count}次`;
    // Two counters are in play: bought is the overall count, while left comes from the daily one.
    // With a limit of 5 and 2 bought today, 3 are left.
    const offer: Offer = {
      key: pack.id,
      title: '每次购买，转盘翻倍',
      reward: pack.showReward,
      price: money(pack.rechargeId),
      bought: count,
      left: pack.buyLimit - dailyCount,
      total: pack.buyLimit,
      period: '今日',
      activity: this.row,
    };
    this.offer.data = offer;
    // Rewards compare against the overall count, and a claimed one stays claimed whatever the
    // count is.
    this.track.show(
      (cm.baojihaoli_count[pack.id] ?? []).map(
        (row): Claim => ({
          key: `multiplied ${row.id}`,
          reward: row.reward,
          title: '',
          state: rewardList.includes(row.id) ? 'claimed' : count >= row.count ? 'ready' : 'ahead',
          now: count,
          target: row.count,
          claim: () => ActivityModel.ins().send324(row.id),
        }),
      ),
    );
  }
}
