import { itemCount } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import type { Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { PacksPage } from './PacksPage';

/** Above each amount the next picture shows. */
const TIERS = [15_000, 50_000];

/** An amount of money, and the heap that it makes. */
class AmountCard extends skinned(OfferRow, 'AmountCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { count = 0 } = itemCount(offer.reward) ?? {};
    const tier = 1 + TIERS.filter((most) => count > most).length;
    this.txt_amount.text = count;
    if (this.item.data) this.item.data = Object.assign(this.item.data, { hideCount: true });
    this.img_title.source = `word_dbcz_${tier}`;
    this.img_heap.source = `bg_dbcz_${tier}`;
  }
}

/** Money for money, several times as much. */
export class MultipliedPacksPage extends PacksPage {
  static override readonly showTypes = [19837];
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRendererSkinName = undefined;
    this.list.itemRenderer = AmountCard;
  }
}
