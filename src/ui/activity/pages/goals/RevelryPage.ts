/*
 * Holds two entrance pages to events. The first opens three ways in according to today's recharge,
 * and the same list of open entrances decides both how the buttons look and what a tap does. The
 * second shows prizes and the link of one fixed event, borrowing that event's row for its texts
 * while keeping its own name and picture.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { Lang } from '#logic/Lang';
import { Html } from '#logic/Html';
import { follow, travel } from '#logic/links';
import { deliverToFindNpc } from '#logic/maps/travel';
import { entries, numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { lasting } from '#ui/activity/lasting';

const INTRODUCTION = 2777;
/** What the third entrance asks for, in cents. */
const RICH = 50_000;

/** The way into a holiday event: three entrances, two of them for who has recharged today. */
export class RevelryPage extends skinned(ActivityPage, 'RevelryPageSkin') {
  static readonly showTypes = [100204];
  protected override subjects = () => [gd.recharge];

  private get isOpen(): readonly boolean[] {
    const today = gd.recharge.dayTotalRechargeNew;
    // In the order of the buttons: the first is open to everyone, the second after any recharge
    // today, the third from 50000 cents, which is 500 yuan.
    return [true, today > 0, today >= RICH];
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const [place, button] of [this.btn_get1, this.btn_get2, this.btn_get3].entries()) {
      onTap(button, () => this.enter(place));
    }
  }

  override refr(): void {
    super.refr();
    this.txt_desc1.textFlow = Html.toEle(Lang.getId(INTRODUCTION));
    this.list_item.show(rewardCells(this.row.remarks));
  }

  /** Closed entrances lead there, too: who keeps them says what is missing. */
  private enter(place: number): void {
    // The numbers in param stand in the order of the buttons, one destination for each.
    const deliverId = numbers(this.row.param)[place] ?? 0;
    // Whether the event runs is checked first, so outside its time not even the first entrance
    // leads anywhere.
    if (!isRunning(this.row)) ncm.err('活动暂未开启！');
    else if (this.isOpen[place]) travel(deliverId);
    else {
      ncm.err(place === 1 ? '今日还没有充值' : `今日充值满${RICH / 100}元才能进`);
      deliverToFindNpc(deliverId, true);
    }
  }

  protected override draw(): void {
    const [, second, third] = this.isOpen;
    this.btn_get2.currentState = second ? 'up' : 'disabled';
    this.btn_get3.currentState = third ? 'up' : 'disabled';
  }
}

/** The event whose prizes the page shows, whichever activity leads here. */
const BARRIER = 411004;
const MORE_PRIZES = 46256;
const LARGE = 2;

/** The prizes of the barrier event, and the way there. */
export class BarrierPage extends skinned(ActivityPage, 'BarrierPageSkin') {
  static readonly showTypes = [41104];
  /**
   * Nothing here follows changing data: all of it comes from tables and is filled in by refr.
   */
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => follow(this.event?.link));
  }

  private get event(): ActivityRow | undefined {
    return cm.activitys[BARRIER];
  }

  protected override tellOf(row: ActivityRow): void {
    // Name and picture come after the spread so that they win over those of the event. Without an
    // event row the page falls back on its own.
    super.tellOf(lasting({ ...(this.event ?? row), name: row.name, picture: row.picture }));
  }

  override refr(): void {
    super.refr();
    const left = entries(this.event?.param);
    const right = entries(cm.global[MORE_PRIZES]?.value);
    // The entries are joined again with an ampersand because getItem takes one text, not a list.
    const cells = (prizes: readonly string[]) => BoxUtil.getItem(prizes.join('&'));
    // The first two prizes go to the upper list and the rest below: five give two and three.
    this.list_left_top.show(cells(left.slice(0, LARGE)));
    this.list_left_btm.show(cells(left.slice(LARGE)));
    this.list_right_top.show(cells(right.slice(0, LARGE)));
    this.list_right_btm.show(cells(right.slice(LARGE)));
  }
}
