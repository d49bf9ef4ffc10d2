/*
 * Shows an item that has just come, with a count that grows while the offer is open, and uses that
 * many when the player accepts. showNotice fills in the item and the count and opens the offer;
 * update adds what comes later; draw and accept both go by the smaller of the count and what the
 * bag still holds.
 */
import type { BagItem } from '#data/bag/BagData';
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/items/GridFactory';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { OfferPop } from './OfferPop';

const MORE_CAME = 10;
/** Boxes from which the player chooses. */
const CHOICES = [222, 422];

/** Offers to use what has just come; more of the same adds to it. */
export class NoticeUseItemView extends OfferPop {
  protected override readonly isPatient = true;
  /** How many are to be used. */
  curCount = 0;

  static showNotice(item: BagItem, amount: number): NoticeUseItemView {
    const view = new NoticeUseItemView();
    view._openData = { data: item, args: [] };
    view.curCount = amount;
    view.open();
    return view;
  }

  private get itemId(): number {
    return this.opd.data?.itemId ?? 0;
  }

  /** Some may have been used from the bag meanwhile. */
  private get usable(): number {
    // Of 5 that came, with 3 left in the bag, 3 are drawn and used.
    return Math.min(this.curCount, gd.bag.getCount(this.itemId, true));
  }

  override refr(): void {
    this.bindSubject(gd.bag, gd.wearOffers);
    this.itemName.text = cm.item[this.itemId]?.[ItemColumn.name] ?? '';
  }

  protected override draw(): void {
    this.item.data = GridFactory.createItemGridVo(this.itemId, null, this.usable);
  }

  override update(id: number, data?: unknown): void {
    const more = id === MORE_CAME && (data as { id: number; addc: number });
    if (!more || more.id !== this.itemId) return;
    // The sum is taken before the "or": 3 and 2 give 5, but a missing addc gives NaN and thus 0.
    this.curCount = this.curCount + more.addc || 0;
    this.draw();
  }

  protected override accept(): void {
    const { itemId, usable: count } = this;
    // Boxes of choice go through gd.using; the rest are sent directly, and not at all when none
    // are left.
    if (CHOICES.includes(cm.item[itemId]?.[ItemColumn.useKind] ?? 0)) gd.using.useItem({ itemId, count });
    else if (count > 0) BagModel.ins().send4(count, itemId, Long.Zero, 0);
    this.preDis();
  }

  override dispose(): void {
    if (this.disposed) return;
    if (Capability.mobileUI) gd.wearOffers.useItemTipsViews.delete(this);
    delete gd.wearOffers.ViewShowId[this.itemId];
    super.dispose();
  }
}
