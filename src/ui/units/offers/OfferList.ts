import { Notif } from '#data/Notif';
import type { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import { clock } from '#platform/services/Clock';
import type { Layout } from '#platform/ui/layout/Layout';
import { gd, uim } from '#registry';
import { DrawSoon } from '#ui/framework/DrawSoon';
import { asTheyStood } from '../common/asTheyStood';
import type { Offer, OfferSource } from './Offer';
import { OfferRow } from './OfferRow';
import { Orders } from './Orders';

const BUY_WINDOW = 711;

/**
 * Offers to buy: `<OfferList name="list" itemRendererSkinName="OfferCardSkin" layout="row"/>`. Shown a source, it asks the
 * server and follows it, the bag and the day by itself; a page that sorts or adds shows the offers at its own draws.
 */
export class OfferList extends List<Offer> {
  private source: OfferSource | undefined;
  private readonly orders = new Orders();
  private cancel = (): void => {};
  private readonly drawing = new DrawSoon(
    () => this.drawSource(),
    (id) => {
      if (id === Notif.NEW_DAY) this.source?.ask?.();
    },
  );

  constructor(layout?: Layout) {
    super(layout);
    this.itemRenderer = OfferRow;
    this.itemRendererSkinName = 'OfferRowSkin';
    this.own(() => this.drawing.stop());
    // Its question is about goods that the player no longer sees.
    this.own(() => uim.hide(BUY_WINDOW));
  }

  override show(offers: OfferSource | readonly Offer[]): void {
    this.drawing.stop();
    this.source = 'offers' in offers ? offers : undefined;
    if (!('offers' in offers)) return this.showAll(offers);
    this.drawing.follow(...offers.from, gd.bag, gd.serv);
    offers.ask?.();
    this.drawSource();
  }

  private drawSource(): void {
    if (this.source) this.showAll(this.source.offers());
  }

  /** What is sold out moves away only when the player has stopped buying: his next tap is not for what comes in its place. */
  private showAll(offers: readonly Offer[]): void {
    this.cancel();
    const before = this.dataProvider?.source ?? [];
    const held = asTheyStood(offers, before);
    const wait = held ? this.orders.stillBuying() : 0;
    if (held && wait > 0) {
      this.cancel = clock.after(wait, () => this.showAll(offers), this);
      return super.show(held);
    }
    if (before.some(({ key }, i) => offers[i]?.key !== key)) this.orders.moved();
    super.show(offers);
  }

  protected override createRow(): ItemRenderer<Offer> {
    const row = super.createRow();
    if (row instanceof OfferRow) row.orders = this.orders;
    return row;
  }
}
