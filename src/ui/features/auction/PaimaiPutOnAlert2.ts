/*
 * Puts one bag item up for sale with a count, a place, a currency, a first price and an outright
 * price. Opening fills the choices from the item's rules and then suggests both prices. Each
 * suggestion is remembered, so that a later change of count or currency can tell untouched prices
 * from typed ones and replaces only the former. Selling checks everything again before the request
 * goes out and the window closes.
 */
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName, nameOf } from '#logic/items';
import { moneyIcon } from '#ui/framework/pictures';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { AuctionKind, BourseModel } from '#net/models/BourseModel';
import { onStep, onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { numberField } from './numberField';
import { whyNotForSale } from './product';

/**
 * The first two currencies of this setting are the ones on offer.
 */
const CURRENCIES = 28609;
/** What one of each is worth beside the others: "currency#worth". */
const WORTHS = 28610;
const USUAL = 2;
const HIGHEST = 99_999_999;
/** The first price, that to buy outright and their currency in the rules of an item. */
const [FIRST, OUTRIGHT, CURRENCY] = [2, 4, 7];

/**
 * A currency without an entry is worth 1, so a rate can still be formed.
 */
const worthOf = (currency: number): number =>
  itemCounts(cm.global[WORTHS]?.value).find(({ itemId }) => itemId === currency)?.count ?? 1;

/** Puts an item of the bag on sale: `new UIData(item)`. */
export class PaimaiPutOnAlert2 extends skinned(PopUpBase<GridData>, 'PaimaiPutOnAlert2Skin') {
  /**
   * An item without a count is sold as a single one.
   */
  private readonly count = numberField(
    this.txt_count,
    () => ({ least: 1, most: this.opd.data?.count || 1 }),
    () => this.follow(),
  );
  private readonly price = numberField(this.txt_price, () => ({ least: 1, most: HIGHEST }));
  /** Without a number, the first price. */
  private readonly outright = numberField(this.txt_onceprice, () => ({
    least: this.txt_onceprice.text ? 1 : this.price(),
    most: HIGHEST,
  }));
  /** The prices that were suggested last. */
  private suggested: readonly number[] = [];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onStep(this.btn_minus, (size) => this.change(-size));
    onStep(this.btn_add, (size) => this.change(size));
    this.places.onChoose(() => this.suggest());
    // The icons are changed by draw; follow then converts the prices, but only if they are still
    // the suggested ones.
    this.currencies.onChoose(() => {
      this.draw();
      this.follow();
    });
    onTap(this.btn_puton, () => this.sell());
  }

  override refr(): void {
    super.refr();
    const { data } = this.opd;
    if (!data) return;
    const isOpen = (join: number): boolean => !!gd.paimai.getItemPaimaiparam(data.itemId, join);
    // A place shows only if the item has rules for it, and the guild's sale also needs a guild.
    // The list may thus be empty, and sell has to cope with no choice.
    const places = [
      { key: AuctionKind.GUILD, name: '行会专场' },
      { key: AuctionKind.ALL, name: '世界拍卖' },
    ].filter(({ key }) => isOpen(key) && (key !== AuctionKind.GUILD || !gd.player.unionid.isZero()));
    this.places.show(places);
    this.places.visible = places.length > 1;
    const ids = numbers(cm.global[CURRENCIES]?.value).slice(0, 2);
    this.currencies.show(ids.map((key) => ({ key, name: nameOf(key).replace('绑定', '') })));
    // If the setting names no currency this is undefined, and the readers fall back to USUAL.
    this.currencies.chosen = ids.includes(USUAL) ? USUAL : ids[0];
    // The count must stand before suggest runs, as the prices are multiplied by it.
    this.txt_count.text = data.count || 1;
    this.suggest();
  }

  /** The prices that the rules of the item name, for all that is sold together, in the chosen currency. */
  private suggest(): void {
    const rules = gd.paimai.getItemPaimaiparam(this.opd.data?.itemId ?? 0, this.places.chosen) ?? [];
    const first = rules[FIRST] || 1;
    // Converts from the currency of the rules to the chosen one. With a first price of 25, a count
    // of 3 and worths of 1 and 10, the rate is 0.1 and 7.5 is rounded up to 8.
    const rate = worthOf(rules[CURRENCY] || USUAL) / worthOf(this.currencies.chosen ?? USUAL);
    // An outright price that is missing or below the first price is lifted to the first price, as
    // sell would refuse it otherwise.
    this.suggested = [first, Math.max(rules[OUTRIGHT] ?? 0, first)].map((price) =>
      Math.min(Math.ceil(price * this.count() * rate), HIGHEST),
    );
    [this.txt_price.text, this.txt_onceprice.text] = this.suggested as [number, number];
  }

  /** Another count or currency has another price, unless the player has set his own. */
  private follow(): void {
    // The comparison is with the prices of the former count or currency, which suggest hasn't
    // replaced yet. If either field differs, both are left alone.
    const [first, outright] = this.suggested;
    if (this.price() === first && this.outright() === outright) this.suggest();
  }

  protected override draw(): void {
    const { data } = this.opd;
    if (!data) return;
    this.item.data = GridFactory.getEquipGrid(data, 0);
    this.txt_name.textFlow = Html.toEle(colouredName(data.itemId));
    const icon = moneyIcon(this.currencies.chosen ?? USUAL);
    this.img_price.source = this.img_once.source = icon;
  }

  /** The field keeps it within its limits. */
  private change(by: number): void {
    this.txt_count.text = Math.max(1, this.count() + by);
    // Reading the field applies its limits, and writing that back shows them: with 20 in the bag,
    // 18 + 10 puts 28 in the field and then 20.
    this.txt_count.text = this.count();
    this.follow();
  }

  private sell(): void {
    const { data } = this.opd;
    // Without a lid there is nothing to name in the request, so the tap does nothing.
    if (!data?.lid) return;
    const refusal = whyNotForSale(data);
    if (refusal) return ncm.err(refusal);
    const { chosen: join } = this.places;
    if (join === undefined) return ncm.err('请先加入行会');
    // Equal prices pass.
    if (this.outright() < this.price()) return ncm.err('一口价不能低于起拍价');
    const { chosen: currency = USUAL } = this.currencies;
    BourseModel.ins().send14(data.lid, this.count(), join, currency, this.price(), this.outright());
    this.closeUI();
  }
}
