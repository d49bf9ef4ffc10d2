/*
 * Shows up to two offers side by side, from one of two sources. Type 1 reads store as a shop
 * number and offers its goods; any other type reads it as a list of recharge ids. Both sources
 * yield the same Offer shape, so the list need not tell them apart.
 */
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { goodsOffer } from '#ui/units/offers/goods';
import { money, type Offer } from '#ui/units/offers/Offer';

const GOODS = 1;
const CHARMS = 2;

interface Pair {
  type: number;
  /** The shop whose first goods are sold, or two rows of `recharge`: "12#13". */
  store: number | string;
}

const goodsOf = (shop: number): Offer[] =>
  rowsWith(cm.store, 'sellId', shop).map((row) => ({
    ...goodsOffer(row),
    asks: gd.store.asksFirst(row),
    take: () => gd.store.commonBuy(row, 1),
  }));

/**
 * Ids without a recharge row are dropped before the cut to two, so a later id can move up. A
 * product with no purchase record counts as bought 0 times.
 */
const productsOf = (ids: string): Offer[] =>
  present(numbers(ids).map((id) => cm.recharge[id])).map(({ id, name, yuanbao }) => ({
    key: id,
    title: name,
    reward: `${CHARMS}#${yuanbao}`,
    price: money(id),
    bought: gd.recharge.storeBuyInfo?.bean.find((bean) => bean?.rechargeId === id)?.count ?? 0,
  }));

/** Two offers side by side: `new UIData({ type: 1, store: 9111 })`. */
export class MilingStore extends skinned(PopUpBase<Pair>, 'MilingStoreSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  override refr(): void {
    super.refr();
    const { type, store } = this.opd.data ?? { type: 0, store: '' };
    // A shop without a name leaves the title that the label already has.
    if (type === GOODS) this.txt_title.text = cm.storeClass[store]?.name || this.txt_title.text;
    // A function and not an array, so that each call reads purchases and goods anew.
    const offers = () => (type === GOODS ? goodsOf(Number(store)) : productsOf(String(store))).slice(0, 2);
    this.list.show({ offers, from: [gd.store, gd.recharge] });
  }
}
