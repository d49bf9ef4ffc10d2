/*
 * Digs for finds with two buttons, one for a single dig and one for several. luck checks the cost
 * through ready and sends the request; the answer reaches update, play shows the digging for a
 * moment, and showFound presents the finds. refr asks the server for the state, and each draw
 * works out the offers, the free dig and the digs left until a certain box anew.
 */
import type { Observable } from '#ui/framework/Bindings';
import type { RowOf } from '#config/tables';
import type { Reply } from '#net/defineModel';
import { Html } from '#logic/Html';
import { countdownText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { checkCostItems } from '#logic/items/costs';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import type { Deal } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { Draw } from '#ui/units/draws/Draw';
import { rewardCells } from '#ui/units/rewardCells';
import { summed } from './hunting';

type Dug = Reply<typeof ActivityModel, 343>;

const DUG = 835;
const [RULES, WAREHOUSE] = [749, 584];
/** The digging itself, before the finds show. */
const DIGGING = 700;

/** Digs, once or several times, the first one free every now and then. A number of them brings a box for certain. */
export abstract class DigPage extends skinned(ActivityPage, 'DigPageSkin') {
  protected override subjects = (): readonly Observable[] => [gd.bag, gd.digs, gd.huntStorage];
  private readonly luck = new Draw<Dug>(this, {
    // A free dig skips the check of the cost.
    ready: (times) => this.isFree(times) || checkCostItems(this.wayOf(times)?.cost, true, true),
    send: (times) => ActivityModel.ins().send342(this.wayOf(times)?.id ?? 0),
    play: (_, done) => {
      celebrate(this.grp_dig, 'celebrate/burst');
      clock.after(DIGGING, done, this);
    },
    over: (dug) => this.showFound(dug),
    changed: () => this.redraw(),
  });
  /**
   * Counts down to the next free dig; at its end the redraw renews the offers as well.
   */
  private readonly freeAgain = new Countdown(
    this,
    (left) => this.showFree(left),
    () => this.redraw(),
  );

  private get ways(): RowOf<'wabao'> {
    return cm.wabao[this.row.id] ?? [];
  }

  private wayOf(times: number): RowOf<'wabao'>[number] | undefined {
    // The table's first row is the single dig; any other number takes the second.
    return this.ways[times === 1 ? 0 : 1];
  }

  /** Only the single dig is. */
  private isFree(times: number): boolean {
    const way = this.wayOf(times);
    return times === 1 && !!way && gd.digs.checkCanFreeWabao(this.row.id, way.id);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.won.keepIn(this.btn_ku);
    this.strip.show(rewardCells(this.ways[0]?.show));
    onTap(this.btn_ku, () => {
      uim.hide(RULES);
      uim.show(WAREHOUSE);
    });
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send340(this.row.id);
  }

  override update(id: number, news?: unknown): void {
    if (id !== DUG) return;
    const dug = news as Dug;
    // News of digs in another activity is left alone.
    if (dug.activityId === this.row.id) this.luck.take(dug);
  }

  private showFound({ itemList }: Dug): void {
    const found = summed(itemList);
    if (found) this.won.show(found);
  }

  protected dealOf(times: number): Deal | undefined {
    const way = this.wayOf(times);
    if (!way) return undefined;
    const isFree = this.isFree(times);
    const caption = isFree ? '免费寻宝' : `寻宝${way.drawCount}次`;
    // A free dig has no price and carries a dot; otherwise the dot is left out of the deal
    // altogether.
    return { caption, price: isFree ? '' : way.cost, ...(isFree && { dot: true }) };
  }

  protected override draw(): void {
    const { luck } = this;
    for (const button of [this.btn_1, this.btn_2]) luck.offer(button, this.dealOf(button.times));
    this.won.offer(luck, this.dealOf(luck.times));
    this.updateHint(this.btn_ku, gd.huntStorage.checkXunbaoRecycleHint());
    this.txt_leftcnt.text = `保底剩余次数：${this.untilBox()}`;
    const first = this.ways[0];
    // Three cases: no free dig in the table, free now, or free later. For the last, start gets the
    // server second of the end, rounded up: 1000.4 plus 30 gives 1031, so it isn't over too soon.
    if (!first?.freeTime) this.free_timer.text = '';
    else if (this.isFree(1)) this.showFree(0);
    else
      this.freeAgain.start(Math.ceil(serverNow() / 1000 + gd.digs.getLastFreeWaBao(this.row.id, first.id)));
  }

  private showFree(left: number): void {
    const text = left > 0 ? `${countdownText(left)}后免费` : '可免费挖宝';
    this.free_timer.textFlow = Html.getHTML(text, left > 0 ? Html.New106 : Html.New161);
  }

  /** The digs until the next box that is certain. */
  private untilBox(): number {
    const digs = gd.digs.newWabaoInfo[this.row.id] ?? 0;
    // A count of 0 would make the remainder NaN, so such rows are left out.
    const boxes = (cm.wabaobox[this.row.id] ?? []).filter(({ isExtra, count }) => isExtra && count > 0);
    // After 23 digs a box at every 10 is 7 away and one at every 50 is 27, so 7 is shown. After 20
    // digs the first gives 10, not 0. Without boxes Math.min would return Infinity, hence the
    // check.
    return boxes.length > 0 ? Math.min(...boxes.map(({ count }) => count - (digs % count))) : 0;
  }

  protected override closed(): void {
    super.closed();
    uim.hide(WAREHOUSE);
  }
}
