/*
 * Lists the packs of an activity, built anew at every refr. The offer that a row gets does not
 * supply desc1, so the row goes back to the purchase table for it, by the activity and the key
 * that the offer carries.
 */
import { inOrder } from '#logic/rows';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import type { Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { packs } from '#ui/units/offers/packs';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** A pack with its rank among those that hunt bosses, and a text about it. */
class SlayerPackRow extends skinned(OfferRow, 'SlayerPackSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { activity, key } = offer;
    // The offer's key is the id of its purchase row. An activity that is not given as an object is
    // looked up under 0.
    const row = inOrder(cm.purchase[typeof activity === 'object' ? activity.id : 0]).find(
      ({ id }) => id === key,
    );
    this.txt_info.textFlow = Html.toEle(row?.desc1);
    // The index starts at 0, the pictures at 1.
    this.img_title.source = `slayer_title_${this.itemIndex + 1}`;
  }
}

/** Packs for who hunts bosses, below each other. */
export class SlayerPacksPage extends skinned(ActivityPage, 'SlayerPacksPageSkin') {
  static readonly showTypes = [46_002];
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = SlayerPackRow;
  }

  override refr(): void {
    super.refr();
    this.list.show(packs(this.row));
  }
}
