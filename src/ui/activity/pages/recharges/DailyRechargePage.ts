/*
 * Shows a strip of prizes for days with a recharge above the list of packs for today's recharge. A
 * refresh asks the server, whose answer may also decide which activity row the page works with;
 * `draw` then rebuilds both lists and scrolls the strip when its prizes have changed.
 */
import { type DayPack, dayPackClaims, dayPrizeClaims, rechargeDays } from '#data/activity/dayClaims';
import { readyFirst } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { follow } from '#logic/links';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** A cell of the strip with its gap. */
const PITCH = 86;

class DayPackRow extends skinned(ClaimView, 'DayPackClaimSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.img_badge.source = (this.data as DayPack).badge;
  }
}

/** Packs for today's recharge, and prizes for the days with one. */
export class DailyRechargePage extends skinned(ActivityPage, 'DailyRechargePageSkin') {
  static readonly showTypes = [40_001];
  protected override subjects = () => [gd.recharged, gd.activity, gd.recharge, gd.angler];
  /** The server says which activity the packs belong to. */
  override get row(): ActivityRow {
    // As long as the id from the server has no row in the table, the page's own row stands in.
    return cm.activitys[gd.recharged.getLeiChongActId()] ?? super.row;
  }

  /** The prizes that the strip has been scrolled for. */
  private scrolled = '';

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = DayPackRow;
    onTap(this.btn_feedback, () => follow(this.row.link));
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send279();
  }

  protected override draw(): void {
    const prizes = dayPrizeClaims();
    this.prizes.show(prizes);
    const keys = prizes.map(({ key }) => key).join();
    // Only a changed set of prizes scrolls. Other redraws leave the strip where the player has
    // moved it.
    if (keys !== this.scrolled) {
      this.scrolled = keys;
      const open = prizes.findIndex(({ state }) => state !== 'claimed');
      // Puts the first unclaimed prize at the edge: with three claimed before it, 3 × 86 = 258.
      // When all are claimed it goes to the end.
      const h = PITCH * (open < 0 ? prizes.length : open);
      clock.after(100, () => this.strip.scroller.scrollTo({ h }), this);
    }
    this.list.show(readyFirst(dayPackClaims()));
    this.txt_today.text = `今日累充:${gd.recharge.dayTotalRechargeNew / 100}元`;
    this.txt_days.text = prizes.length > 0 ? `累充${rechargeDays()}天` : '';
    const { btn_feedback } = this;
    btn_feedback.visible = checkCondition(cm.global[Global.FEEDBACK_OPEN]?.value);
    // A hidden button gets no hint, whatever the red point says.
    this.updateHint(btn_feedback, btn_feedback.visible && gd.recharged.showLeiChongHuiKuiRedPoint());
  }
}
