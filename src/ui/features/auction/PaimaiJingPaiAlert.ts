/*
 * Lets a player bid on one product or buy it at its outright price, the second argument of the
 * window's data deciding which. Nearly all figures are getters over the live product, so that each
 * draw and the confirmation reckon with the newest price. There are two ways to bid: in steps,
 * where a raise is added to the current price, and free, where the whole price is typed.
 * Confirming sends a bid or a purchase, tells what money is lacking, or asks first when a bid
 * reaches the outright price.
 */
import { CallBack3 } from '#logic/CallBack';
import { moneyIcon } from '#ui/framework/pictures';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName, nameOf } from '#logic/items';
import { lackFor } from '#logic/items/lack';
import { BourseModel } from '#net/models/BourseModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { showSource } from '#ui/units/common/Act';
import { numberField } from './numberField';
import { leads, type Product, rulesOf, takesBound } from './product';

/** Bids that rise in steps end here. */
const HIGHEST = 999_999;
const HIGHEST_FREE = 99_999_999;
const OUTRIGHT_ANYWAY = 176;

/** Bids on a product, or buys it outright: `new UIData(product, kind)`. */
export class PaimaiJingPaiAlert extends skinned(PopUpBase<Product>, 'PaimaiJingPaiAlertSkin') {
  protected override subjects = () => [gd.paimai, gd.bag];
  private readonly raise = numberField(
    this.txt_add,
    () => {
      // The upper limit can't fall below the lower one. At a current price of 999,990 with a raise
      // of 50 only 9 would be left, so the limit is 50 instead.
      const { raise } = this.rules;
      return { least: raise, most: Math.max(raise, HIGHEST - this.current) };
    },
    () => this.drawSum(),
  );
  private readonly offer = numberField(this.txt_yourprice, () => ({ least: this.least, most: HIGHEST_FREE }));

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_sure, () => this.confirm());
  }

  /** As the server tells of it now. */
  private get product(): Product | undefined {
    // Once a list is loaded, only that list counts: a product that has left it gives undefined,
    // and draw then closes the window. The product handed over at opening serves just as long as
    // no list is there.
    const { data } = this.opd;
    const known = gd.paimai.paimaiListData;
    return known && data
      ? known.find(({ productId }) => productId.equals(data.productId))
      : (data ?? undefined);
  }

  private get rules() {
    // Needs the window's data; refr and draw return before they read the rules when it is missing.
    return rulesOf(this.product ?? this.opd.data!);
  }

  private get isPurchase(): boolean {
    return this.opd.args[0] === gd.paimai.BUY_TYPE_2;
  }

  private get current(): number {
    // A price of 0 means nothing was bid yet, so the first price of the rules stands in; hence ||
    // and not ??.
    return this.product?.curBiddingPrice || this.rules.first;
  }

  /** The least that a free bid offers. */
  private get least(): number {
    // The first bidder may offer the current price itself, later ones must go 1 above: at 500 that
    // is 500 without bidders and 501 with them.
    return this.current + Number((this.product?.bidderList.length ?? 0) > 0);
  }

  /** What the hero has paid already: his own highest bid comes back. */
  private get paid(): number {
    return this.product && leads(this.product) ? this.product.curBiddingPrice : 0;
  }

  /** What he pays in all. */
  private get total(): number {
    return this.isPurchase ? this.rules.outright : this.current + this.raise();
  }

  private get isEnough(): boolean {
    const { product } = this;
    const held = gd.bag.getCount(this.rules.currency, !!product && takesBound(product));
    // A hero who leads at 500 and goes to 600 needs only 100 more, as his 500 come back.
    return held >= this.total - this.paid;
  }

  override refr(): void {
    super.refr();
    if (!this.opd.data) return;
    // Both fields start at their lowest allowed value, whichever of them the state shows.
    this.txt_add.text = this.rules.raise;
    this.txt_yourprice.text = this.least;
  }

  protected override draw(): void {
    const { product, isPurchase } = this;
    if (!product?.itemBean) {
      if (this.opd.data) ncm.err('商品已下架');
      return this.closeUI();
    }
    const { currency, inSteps } = this.rules;
    const { itemBean } = product;
    this.txt_title.text = isPurchase ? '一口价' : '竞拍';
    this.currentState = isPurchase ? 'outright' : inSteps ? 'steps' : 'free';
    this.item.data = GridFactory.getEquipGrid(itemBean, 0);
    this.txt_name.textFlow = Html.toEle(`${colouredName(itemBean.itemId)} ×${itemBean.count || 1}`);
    this.txt_need.text = lackFor(itemBean.itemId);
    if (takesBound(product)) this.held.show(currency);
    else this.held.showFree(currency);
    for (const icon of [this.img_now, this.img_total]) icon.source = moneyIcon(currency);
    this.txt_now.text = this.current;
    this.drawSum();
  }

  private drawSum(): void {
    // A purchase shows what is left to pay after the returned bid, while a bid shows its full new
    // height.
    this.txt_total.text = this.total - (this.isPurchase ? this.paid : 0);
    this.txt_total.textStyle = this.isEnough ? 'value' : 'bad';
  }

  private confirm(): void {
    const { product, total, isPurchase } = this;
    if (!product) return;
    const { outright, inSteps } = this.rules;
    const { productId } = product;
    // The order matters. A free bid takes its price from its own field, while isEnough is reckoned
    // from the raise, so it goes first. A bid in steps that reaches the outright price, such as
    // 950 + 50 against 1,000, isn't sent but asks first. An outright price of 0 means there is
    // none. The branches that return leave the window open.
    if (!isPurchase && !inSteps) BourseModel.ins().send12(productId, this.offer());
    else if (!this.isEnough) return this.tellLack(product);
    else if (isPurchase) BourseModel.ins().send13(productId, 1);
    else if (outright > 0 && total >= outright) return this.askOutright(productId);
    else BourseModel.ins().send12(productId, total);
    this.closeUI();
  }

  private tellLack(product: Product): void {
    const { currency } = this.rules;
    ncm.err(`${nameOf(currency)}不足`);
    showSource({ price: `${currency}#${this.total - this.paid}`, unbound: !takesBound(product) });
  }

  /** So high a bid buys at once: then the price to buy outright is enough. */
  private askOutright(productId: Product['productId']): void {
    const answered = (answer: number): void => {
      // With any other answer the window stays, and the raise can still be changed.
      if (answer !== AlertDialog.AGREE) return;
      BourseModel.ins().send13(productId, 1);
      this.closeUI();
    };
    AlertDialog.showAlertById(OUTRIGHT_ANYWAY, new CallBack3(answered));
  }
}
