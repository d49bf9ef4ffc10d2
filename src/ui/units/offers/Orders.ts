import { clock } from '#platform/services/Clock';
import { ncm } from '#registry';
import { Asking } from '../common/Asking';
import { asksToPay, buy, type Offer, refusalOf } from './Offer';

/** So long a second tap may still mean what stood there before. */
const SETTLING = 400;
/** Who buys one thing after the other rests no longer than this between two of them. */
const RESTS = 1500;

/** Takes the orders of a view: each goes out once until its answer, and none right after the offers changed places. */
export class Orders {
  private readonly asking = new Asking();
  /** How often a thing had been bought when it was last ordered. */
  private readonly open = new Map<number, number>();
  private settled = 0;
  private placedAt = -RESTS;
  private placed: number | undefined;

  place(offer: Offer): void {
    const { key, bought } = offer;
    if (clock.now < this.settled || this.isDoubled(key)) return;
    const asks = offer.asks || asksToPay(offer);
    const isRefused = refusalOf(offer) !== undefined;
    if (!isRefused) this.open.set(key, bought);
    if (asks || isRefused) buy(offer);
    else if (!this.asking.waits(key)) {
      this.placedAt = clock.now;
      this.placed = key;
      this.asking.ask(key, () => buy(offer));
    } else if (clock.now > this.placedAt + SETTLING) ncm.err('正在处理，请稍候');
  }

  /** The second half of a double tap, however fast the answer to the first one was. */
  private isDoubled(key: number): boolean {
    return key === this.placed && clock.now < this.placedAt + SETTLING;
  }

  /** Says once that what was ordered has been bought. */
  isFilled({ key, bought }: Offer): boolean {
    const before = this.open.get(key);
    return before !== undefined && bought > before && this.open.delete(key);
  }

  /** How long the player is still likely to tap again. */
  stillBuying(): number {
    return Math.max(0, this.placedAt + RESTS - clock.now);
  }

  /** Other offers stand where the player may be tapping. */
  moved(): void {
    this.settled = clock.now + SETTLING;
  }
}
