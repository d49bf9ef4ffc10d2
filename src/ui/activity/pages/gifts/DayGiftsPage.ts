/*
 * Shows the day's gift boxes above a track of recharge goals that belong to another running
 * activity. The boxes are set up in refr with a count from gd.offers, while draw looks up the
 * goals and the day's recharge. News of a later activity of the same kind reaches update, which
 * announces the change instead of redrawing.
 */
import { goalClaims } from '#data/activity/goalClaims';
import { isOpen } from '#logic/activities/running';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { boxes } from '#ui/units/offers/boxes';
import { limitedTo, soldOutLast } from '#ui/units/offers/Offer';
import { ActivityPage } from '#ui/activity/ActivityPage';

const GIFTS_OF = 72;
const ACTIVITY_ASKED = 134;
/** The activity whose goals stand below the gifts. */
const REWARDS = 22000;

/** Gifts of the day, free and for money, above rewards for its recharges. */
export class DayGiftsPage extends skinned(ActivityPage, 'EventGiftsPageSkin') {
  static readonly showTypes = [21000];
  protected override subjects = () => [gd.activity, gd.offers, gd.races, gd.recharge];

  override refr(): void {
    super.refr();
    const { row } = this;
    const source = boxes(row, ({ id }) => gd.offers.dayGiftBean[row.id]?.[id]?.rewardCount ?? 0);
    // Only offers is replaced in the copied source, and it sorts on each call, so a box sold out
    // meanwhile moves down.
    this.list.show(limitedTo('今日', { ...source, offers: () => soldOutLast(source.offers()) }));
  }

  /** The gifts of a later activity have come: it takes this one's place. */
  override update(id: number, actid?: unknown): void {
    // Only a higher id can take over, so news of this activity or an earlier one ends here.
    if (id !== GIFTS_OF || typeof actid !== 'number' || actid <= this.row.id) return;
    const later = cm.activitys[actid];
    const takesOver = later?.group === this.row.group && later.showType === this.row.showType;
    if (takesOver && isOpen(later)) gd.activity.sendNotif(ACTIVITY_ASKED, { actid });
  }

  protected override draw(): void {
    const row = inOrder(cm.activitys).find((one) => one.showType === REWARDS && isOpen(one));
    // Without a running rewards activity the claims are empty, which hides the whole group.
    const claims = row ? goalClaims(row.id) : [];
    this.grp_rewards.visible = claims.length > 0;
    this.track.show(claims.map((claim) => ({ ...claim, go: openPay })));
    this.txt_recharge.text = `今日充值：${gd.recharge.dayTotalRecharge / 100}元`;
  }
}
