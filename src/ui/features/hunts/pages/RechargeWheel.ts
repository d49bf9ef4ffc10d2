/*
 * Shows a wheel whose draws are granted by the server, with the amount still needed for the next
 * one. All figures come from one entry of `gd.draws.fuliWheelInfo`, found by the activity row's
 * id. The two variants reuse this logic: one changes the skin, the other changes the unit of the
 * amount and lets prizes repeat. They do so by overriding `amount` and `stamps`.
 */
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { ENDLESS } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ActivityTimeUtil, cm, gd } from '#registry';
import type { Prize } from '#ui/units/draws/Prize';
import { WheelPage } from '../WheelPage';

/** Draws that recharging earns: each prize is won once. */
export class RechargeWheel extends skinned(WheelPage, 'RechargeWheelSkin') {
  static readonly showTypes: readonly number[] = [100004];
  protected override subjects = () => [gd.draws];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_recharge, () => openPay());
  }

  override refr(): void {
    super.refr();
    this.txt_span.text = ActivityTimeUtil.periodOf(this.row);
    // Without an end there is nothing to count.
    this.txt_time.visible = (ActivityTimeUtil.checkActivityLastTime(this.row)?.timedis ?? 0) < ENDLESS;
  }

  /**
   * A prize counts as taken only where `stamps` is on, so a variant that turns it off keeps the
   * whole wheel open.
   */
  protected prizes(): Prize[] {
    const won = gd.draws.fuliWheelInfo[this.row.id]?.alreadyExtractIndex ?? [];
    return Object.entries(cm.fuliwheel[this.row.id] ?? {}).map(([place, { item }]) => ({
      key: Number(place),
      item,
      taken: this.stamps && won.includes(Number(place)),
    }));
  }

  protected readonly stamps: boolean = true;

  /**
   * Taken prizes are tested first, so a finished wheel says so even if draws remain. An empty
   * prize table also counts as finished, since `every` holds for an empty list.
   */
  protected refusal(): string | undefined {
    if (this.prizes().every(({ taken }) => taken)) return '奖励已抽完';
    return gd.draws.fuliWheelInfo[this.row.id]?.canDrawCount ? undefined : '抽奖次数不足';
  }

  /**
   * An `extraRechargeCount` of 0 means that no further draw can be earned: the thanks replace the
   * amount and the recharge button goes away. Missing data reads the same way.
   */
  protected drawPurse(): void {
    const { canDrawCount = 0, extraRechargeCount = 0 } = gd.draws.fuliWheelInfo[this.row.id] ?? {};
    this.txt_num.text = canDrawCount;
    this.updateHint(this.btn_go, canDrawCount > 0, -8, 8);
    const more = `再充${Html.str(this.amount(extraRechargeCount), Html.New161)}<br>即可获得一次抽奖次数`;
    const all = Html.str('您已经获得全部次数<br>感谢您的参与', Html.New161);
    this.txt_desc.textFlow = Html.toEle(extraRechargeCount ? more : all);
    this.btn_recharge.visible = extraRechargeCount > 0;
  }

  /**
   * Hundredths of a yuan become yuan: 1000 gives 10元. Variants that count something else override
   * this.
   */
  protected amount(cents: number): string {
    return `${cents / 100}元`;
  }
}

export class HolidayWheel extends skinned(RechargeWheel, 'HolidayWheelSkin') {
  static override readonly showTypes = [21009];
  protected override subjects = () => [gd.draws];
}

/** Draws for talismans that were used; prizes may be won again. */
export class TalismanWheel extends RechargeWheel {
  static override readonly showTypes = [100005];
  protected override subjects = () => [gd.draws];
  /**
   * With this off, `refusal` depends on the draws left alone, as long as the wheel has prizes.
   */
  protected override readonly stamps = false;

  /**
   * The same server field holds a plain count here, so it isn't divided by 100.
   */
  protected override amount(count: number): string {
    return `${count}灵符`;
  }
}
