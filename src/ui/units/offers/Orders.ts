import { itemCounts } from '#logic/text/items';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { Asking } from '../common/Asking';
import { buy, isMoney, type Offer, refusalOf } from './Offer';

/** So long a second tap may still mean what stood there before. */
const SETTLING = 400;

/** Takes the orders of a view: each goes out once until its answer, and none right after the offers changed places. */
export class Orders {
  private readonly asking = new Asking();
  private settled = 0;

  place(offer: Offer): void {
    if (clock.now < this.settled) return;
    if (offer.asks || refusalOf(offer)) buy(offer);
    else this.asking.ask(offer.key, () => buy(offer), standing(offer));
  }

  /** Other offers stand where the player may be tapping. */
  moved(): void {
    this.settled = clock.now + SETTLING;
  }
}

/** What an answer changes: how many are left, else what is held of the price. */
function standing({ left, price }: Offer): string {
  if (left !== undefined || isMoney(price)) return `${left}`;
  return itemCounts(price)
    .map(({ itemId }) => gd.bag.getCount(itemId, true))
    .join();
}
