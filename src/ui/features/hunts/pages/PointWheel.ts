/*
 * Turns the day's recharges into points and lets the player spend them on a wheel whose price
 * changes from draw to draw. The server's state holds the scores per task, the prizes already
 * drawn and the round; config holds the tasks and prices as joined text. `tasks` joins the two,
 * `purse` works out the balance from them, and both `refusal` and `drawPurse` rely on that
 * balance, so the button's hint and the refusal agree. Nothing is stored on the page: the balance
 * is worked out anew on each call.
 */
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { entries, numbers } from '#logic/text/joined';
import { DAY_SECONDS, isToday } from '#logic/time/server';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ActivityTimeUtil, cm, gd } from '#registry';
import type { Prize } from '#ui/units/draws/Prize';
import { WheelPage } from '../WheelPage';

interface Task {
  yuan: number;
  points: number;
  done: number;
  most: number;
  /** It has brought its points today. */
  today: boolean;
}

/** A recharge of the day that brings points. */
class TaskRow extends skinned(ItemRenderer<Task>, 'PointTaskSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { yuan, points, done, most } = this.data;
    this.txt_task.text = `当日充值${yuan}元`;
    this.txt_points.text = `+${points}积分`;
    this.bar.maximum = most;
    this.bar.value = done;
  }
}

/** Recharges of the day bring points; each further draw takes more of them. */
export class PointWheel extends skinned(WheelPage, 'PointWheelSkin') {
  static readonly showTypes = [100009];
  protected override subjects = () => [gd.draws, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    this.list_tasks.itemRenderer = TaskRow;
    onTap(this.btn_recharge, () => openPay());
  }

  protected override state() {
    return gd.draws.fuliWheelInfo2[this.row.id];
  }

  /**
   * Brings a place counted from 1 to one counted from 0.
   */
  protected override wonPlace(index: number): number {
    return index - 1;
  }

  /**
   * The prizes are those of the current round; before any state has come, round 1 is shown with
   * nothing taken.
   */
  protected prizes(): Prize[] {
    const { round = 1, alreadyExtractIndex = [] } = this.state() ?? {};
    return Object.entries(cm.fuliwheelNew[this.row.id]?.[round] ?? {}).map(([key, { item }]) => ({
      key: Number(key),
      item,
      taken: alreadyExtractIndex.includes(Number(key)),
    }));
  }

  /**
   * Each entry of `remarks` gives cents, points and the most times: 600, 10, 3 means 6 yuan for 10
   * points, up to 3 times. Scores are matched by the entry's place in the text, so reordering the
   * entries would give tasks each other's counts.
   */
  private tasks(): Task[] {
    const scores = present(this.state()?.scores ?? []);
    return entries(this.row.remarks).map((entry, place) => {
      const [cents = 0, points = 0, most = 0] = numbers(entry);
      const { count = 0, lastGetTime = 0 } = scores.find(({ index }) => index === place) ?? {};
      return {
        yuan: cents / 100,
        points,
        done: count,
        most,
        today: isToday(Number(lastGetTime)),
      };
    });
  }

  /** What the next draw takes, and what is held and was earned. */
  private purse(): { price: number | undefined; left: number; earned: number } {
    // With prices 10, 20, 30, two draws made and 60 points earned, 10 + 20 = 30 are spent, 30 are
    // left and the next draw costs 30.
    const prices = numbers(this.row.param);
    const draws = this.state()?.alreadyExtractIndex.length ?? 0;
    const earned = this.tasks().reduce((sum, { done, points }) => sum + done * points, 0);
    const spent = prices.slice(0, draws).reduce((sum, price) => sum + price, 0);
    // Past the last price this is undefined, which the callers read as no draws remaining, not as
    // a free draw.
    return { price: prices[draws], left: earned - spent, earned };
  }

  protected refusal(): string | undefined {
    const { price, left } = this.purse();
    if (price === undefined) return '奖励已领完';
    return left < price ? '积分不足' : undefined;
  }

  protected drawPurse(): void {
    const tasks = this.tasks();
    const { price, left, earned } = this.purse();
    // Tasks that can still bring points today: below their limit and not yet credited today. Each
    // adds its points once to the sum shown.
    const open = tasks.filter(({ done, most, today }) => done < most && !today);
    this.list_tasks.show(tasks);
    this.txt_num1.text = `今日可得：${open.reduce((sum, { points }) => sum + points, 0)}`;
    this.txt_num2.text = `剩余积分：${left}`;
    this.txt_num3.text = `累计积分：${earned}`;
    this.txt_num4.text = `今日充值：${gd.recharge.dayTotalRechargeNew / 100}元`;
    this.txt_desc.textFlow = Html.toEle(this.row.description);
    // The cost takes the first colour only if the points held cover it.
    const colour = price !== undefined && left >= price ? Html.New161 : Html.New106;
    this.txt_cost.textFlow = Html.toEle(price === undefined ? '' : `本次消耗:${Html.str(price, colour)}积分`);
    this.updateHint(this.btn_go, !this.refusal(), -8, 8);
    const endDay = Number(this.state()?.endDay ?? 0);
    // It ends as its last day begins, by the server's calendar.
    const today = gd.serv.curZeroTime / 1000;
    // Whole days are kept and the remainder dropped: an `endDay` two and a half days after today's
    // start gives an end exactly two days after it.
    const end = today + Math.floor((endDay - today) / DAY_SECONDS) * DAY_SECONDS;
    // The activity may be over before the wheel's week is.
    const { endtime = Infinity } = ActivityTimeUtil.checkActivityLastTime(this.row) ?? {};
    // The earlier of the two ends counts; an unknown activity end is Infinity and so doesn't
    // shorten the time. Without an `endDay` no time is set.
    if (endDay) this.txt_time.until(Math.min(end, endtime));
  }
}
