/*
 * Turns points earned by digging into turns of a prize wheel. `fuliWheelInfo` holds, per activity,
 * the draws at hand and the prizes taken; `prizes()`, `refusal()` and `drawPurse()` each read it
 * afresh. A tap asks `luck` for a draw, and `play()` either lets the base class turn the wheel or,
 * with the skip box ticked, lights the prize at once. The price and the number of refills come
 * from the row's `param`, with constants to fall back on.
 */
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import type { Prize } from '#ui/units/draws/Prize';
import { WheelPage } from '../WheelPage';

/** The hunt whose digs count. */
const DIGS = 21012;
/** How often the wheel is filled anew, and what a draw takes, where the activity doesn't say. */
const [REFILLS, POINTS] = [10, 100];

/** Digs bring points, points turn the wheel. */
export class DigWheel extends skinned(WheelPage, 'DigWheelSkin') {
  static readonly showTypes: readonly number[] = [100051];
  protected override subjects = () => [gd.draws];

  protected readonly tooFew: string = '积分不足';

  private get price(): number {
    // `param` reads "refills&price": "5&50" makes a draw cost 50. A price of zero falls back to
    // 100.
    return numberAt(this.row.param, 1, '&') || POINTS;
  }

  /** The wheel stops at once, until the player leaves the game. */
  protected get skips(): boolean {
    return gd.hubs.XunLongZhuanPanTick;
  }

  protected set skips(on: boolean) {
    gd.hubs.XunLongZhuanPanTick = on;
  }

  protected message(): string {
    const refills = numberAt(this.row.param, 0, '&') || REFILLS;
    const ticket = nameOf(itemCount(cm.fortreasureCost[DIGS]?.[0]?.cost)?.itemId ?? 0) || '挖宝神铲';
    const map = Html.str('龙脉宝地', Html.New161);
    const most = Html.str(`(最多${refills}次)`, Html.New106);
    return `活动期间${map}消耗1${ticket}获得1积分,积分用于抽奖<br>获得全部奖励后，奖励重置${most},积分活动结束后清除`;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.label_message.textFlow = Html.toEle(this.message());
    this.label_jiFenCost.text = this.price;
    onTap(this.btn_draw, () => this.luck.ask());
    this.check_skip.selected = this.skips;
    this.check_skip.onChange((on) => {
      this.skips = on;
      // Ticking the box also asks a wheel that is already turning to finish.
      if (on) this.wheel.finish();
    });
  }

  private won(): readonly number[] {
    return gd.draws.fuliWheelInfo[this.row.id]?.alreadyExtractIndex ?? [];
  }

  protected prizes(): Prize[] {
    return Object.entries(cm.fuliwheel[this.row.id] ?? {}).map(([key, { item }]) => ({
      key: Number(key),
      item,
      taken: this.won().includes(Number(key)),
    }));
  }

  protected refusal(): string | undefined {
    // Also the answer for an activity without prizes, as `every` is true of an empty list.
    if (this.prizes().every(({ taken }) => taken)) return '奖励已抽完';
    return gd.draws.fuliWheelInfo[this.row.id]?.canDrawCount ? undefined : this.tooFew;
  }

  protected override play(place: number, done: () => void): void {
    if (!this.check_skip.selected) return super.play(place, done);
    gd.hubs.wheelSkippedAt = clock.now;
    this.wheel.light([place]);
    // Without the base class's turn, this path has to call `done` itself.
    done();
  }

  protected override draw(): void {
    super.draw();
    this.btn_draw.enabled = !this.luck.busy;
  }

  protected drawPurse(): void {
    const { canDrawCount = 0, extraRechargeCount = this.price } = gd.draws.fuliWheelInfo[this.row.id] ?? {};
    // Nothing is missing when there are no more draws to earn.
    const rest = extraRechargeCount > 0 ? Math.max(0, this.price - extraRechargeCount) : 0;
    // With a price of 100, two draws at hand and 30 points lacking to the next, 200 + 70 = 270.
    const points = canDrawCount * this.price + rest;
    this.label_jiFenNow.tell(String(points));
    this.label_jiFenNow.textColor = points < this.price ? Html.New106 : Html.New161;
    this.updateHint(this.btn_draw, !this.refusal());
  }
}
