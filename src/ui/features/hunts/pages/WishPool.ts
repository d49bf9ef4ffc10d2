/*
 * Lets the player choose a reward and wish for it, with wishes earned by time online up to a daily
 * limit. The server's record holds the time online and the list of wishes made, and the counts are
 * derived from it. A wish goes out through `luck`; `update` notices that the list has grown and
 * hands the new id back, which ends in the flight to the bag. A countdown runs to the next full
 * hour, after which the record is requested repeatedly until a new one replaces it.
 */
import { Global, globalNumber } from '#logic/globals';
import { countdownText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { clock } from '#platform/services/Clock';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { Draw } from '#ui/units/draws/Draw';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';

const WISHED = 777;
const LOG = 848;
const RULES = 3201;
/** Seconds online that earn a wish. */
const HOUR = 3600;
/**
 * The most wishes for one reward; at this number its cell fades and it can't be chosen.
 */
const OF_A_KIND = 2;

interface Wish {
  id: number;
  item: string;
  /** How often it was wished for. */
  times: number;
}

/** Something to wish for. */
class WishCell extends skinned(ItemRenderer<Wish>, 'WishCellSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { item, times } = this.data;
    this.item.data = rewardCells(item, { isLongPressShowTip: true })[0] ?? null;
    this.item.alpha = times < OF_A_KIND ? 1 : 0.5;
    this.txt_times.text = `${times}/${OF_A_KIND}`;
  }
}

/** Every hour online earns a wish, and each thing can be wished for twice. */
export class WishPool extends skinned(ActivityPage, 'WishPoolSkin') {
  static readonly showTypes = [12006];
  protected override subjects = () => [gd.draws, gd.serv];
  /** By the row that was wished for. */
  private readonly luck = new Draw<number>(this, {
    // A wish starts only if `ready` agrees, and `send` reads `chosen` at that moment, so the
    // choice must be set before.
    ready: () => this.ready(),
    send: () => ActivityModel.ins().send289(this.chosen),
    over: (id) => this.granted(id),
    changed: () => this.redraw(),
  });
  /**
   * Row id of the reward chosen; 0 stands for none.
   */
  private chosen = 0;
  /**
   * Number of wishes already seen. `update` compares against it to tell a new wish from a mere
   * refresh.
   */
  private wishes = 0;
  private readonly countdown = new Countdown(
    this,
    (left) => this.showTime(left),
    () => this.askAgain(),
  );
  /** The record whose time is counted. */
  private timed: object | undefined;
  private stopAsking: (() => void) | undefined;

  private get record() {
    return gd.draws.wishInfo;
  }

  private get most(): number {
    return globalNumber(Global.WISHES_A_DAY);
  }

  /**
   * Only full hours count: 7500 seconds give 2 wishes, unless the daily limit is lower.
   */
  private get earned(): number {
    return Math.min(Math.floor((this.record?.onlineTime ?? 0) / HOUR), this.most);
  }

  /**
   * Wishes made are taken off those earned; the floor of 0 covers a list longer than the earnings.
   */
  private get remaining(): number {
    return Math.max(0, this.earned - (this.record?.rewardList.length ?? 0));
  }

  protected override myCreated(): void {
    super.myCreated();
    this.txt_info.textFlow = Html.toEle(Lang.getId(RULES));
    this.list.itemRenderer = WishCell;
    this.list.onItemTap(({ item }) => this.choose(item as Wish));
    onTap(this.btn_xy, () => this.luck.ask());
    onTap(this.btn_xyc, () => uim.showOrHide(LOG));
  }

  override refr(): void {
    super.refr();
    // Set from the record held at opening, so that wishes made earlier aren't shown as newly
    // granted.
    this.wishes = this.record?.rewardList.length ?? 0;
    this.ask();
  }

  private ask(): void {
    ActivityModel.ins().send287(this.row.id);
  }

  override update(id: number): void {
    if (id !== WISHED) return;
    const { rewardList = [] } = this.record ?? {};
    // The newest wish is the last in the list. The stored number is updated only after this
    // comparison, or no growth would be seen.
    if (rewardList.length > this.wishes) this.luck.take(rewardList.at(-1) ?? 0);
    this.wishes = rewardList.length;
  }

  /**
   * `openTime` gives the first and last server day, both included: 3|10 offers the reward from day
   * 3 to day 10. `times` counts how often its id stands in the list of wishes.
   */
  private offered(): Wish[] {
    const { rewardList = [] } = this.record ?? {};
    return inOrder(cm.lfdreamReward)
      .filter(
        ({ openTime }) =>
          numberAt(openTime, 0, '|') <= gd.serv.openDay && gd.serv.openDay <= numberAt(openTime, 1, '|'),
      )
      .map(({ id, item }) => ({ id, item, times: rewardList.filter((wished) => wished === id).length }));
  }

  private choose({ id, times }: Wish): void {
    if (times < OF_A_KIND) this.chosen = id;
    else ncm.err('每种奖励最多许愿两次');
    // Also needed after a refusal: the tap may have moved the list's selection, and this puts it
    // back on the valid choice.
    this.mark();
  }

  private mark(): void {
    // Gives -1, no selection, if the chosen id is 0 or no longer offered.
    this.list.selectedIndex = this.offered().findIndex(({ id }) => id === this.chosen);
  }

  /**
   * Both conditions must hold; if both fail, the message is about missing wishes, since choosing a
   * reward wouldn't help then.
   */
  private ready(): boolean {
    if (this.remaining > 0 && this.chosen) return true;
    ncm.err(this.remaining > 0 ? '请先选择奖励' : '许愿次数不足');
    return false;
  }

  private granted(id: number): void {
    const place = this.offered().findIndex((wish) => wish.id === id);
    const cell = this.list.rowOf(place) as WishCell | undefined;
    // A reward that is no longer offered, or has no cell in the list, is granted without the
    // flight.
    if (cell) flyToBag(cell.data?.item, cell, this.btn_xyc);
  }

  protected override draw(): void {
    const wishes = this.offered();
    // In two rows.
    const columns = Math.ceil(wishes.length / 2);
    this.list.layout = new TileLayout({ columns, horizontalGap: 34, verticalGap: 18 });
    this.list.show(wishes);
    // What can't be wished for any more is no choice.
    if (!wishes.some(({ id, times }) => id === this.chosen && times < OF_A_KIND)) this.chosen = 0;
    // Comes after the list is filled and a spent choice is cleared, so the selection matches the
    // new cells.
    this.mark();
    this.btn_xy.enabled = !this.luck.busy;
    if (!this.record) return;
    this.updateHint(this.btn_xy, this.remaining > 0);
    this.txt_cs.textFlow = Html.toEle(`剩余许愿次数：${Html.str(this.remaining, Html.New161)}次`);
    // Compared by identity: redraws with the same record leave the countdown alone, and a new
    // record object restarts it.
    if (this.record !== this.timed) this.countOn();
  }

  private countOn(): void {
    this.timed = this.record;
    // The new record ends the repeated requests that `askAgain` began.
    this.stopAsking?.();
    this.countdown.stop();
    // With 7500 seconds online, 300 of the current hour have passed, so the countdown ends in
    // 3300. At the daily limit there is no next wish, and a fixed text stands instead.
    if (this.earned < this.most)
      this.countdown.start(serverNow() / 1000 + HOUR - ((this.record?.onlineTime ?? 0) % HOUR));
    else this.txt_next.text = '获得许愿次数已满';
  }

  private showTime(left: number): void {
    const time = Html.str(countdownText(left, { units: 3 }), Html.New161);
    this.txt_next.textFlow = Html.toEle(`在线${time}可获得${Html.str(1, Html.New161)}次许愿次数`);
  }

  /** The hour is full: the server is asked until it says so. */
  private askAgain(): void {
    // Asks at once, then repeats. The function that stops it is kept, so `countOn` can end the
    // repetition when the answer arrives.
    this.ask();
    this.stopAsking = clock.every(1000, () => this.ask(), this);
  }
}
