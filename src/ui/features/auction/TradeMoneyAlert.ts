/*
 * Lets the player set an amount for each currency and sends them together on confirming. One
 * number field serves all currencies, so amounts are kept in a map while he switches between them.
 * Closing the window in another way sends nothing, and the next opening clears the map.
 */
import { moneyIcon } from '#ui/framework/pictures';
import { nameOf } from '#logic/items';
import { keyOf } from '#logic/keys';
import { TradeModel } from '#net/models/TradeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { numberField } from './numberField';
import { CURRENCIES, moneyOf } from './tradeOffer';

/** How much money of each kind goes into the running trade; none takes it back. */
export class TradeMoneyAlert extends skinned(PopUpBase, 'TradeMoneyAlertSkin') {
  protected override subjects = () => [gd.bag];
  private readonly count = numberField(this.txt_count, () => ({ least: 0, most: this.held }));
  /** What was typed for the currency that shows, and for those before. */
  private readonly typed = new Map<number, number>();
  private shown = CURRENCIES[0]!;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.currencies.show(CURRENCIES.map((key) => ({ key, name: nameOf(key) })));
    // The order matters: keep files the number under the currency shown until now, and only then
    // does begin move on to the chosen one.
    this.currencies.onChoose(() => {
      this.keep();
      this.begin();
    });
    onTap(this.btn_sure, () => {
      this.keep();
      // Amounts equal to what already lies in the trade aren't sent again.
      for (const [currency, count] of this.typed)
        if (count !== this.offered(currency)) TradeModel.ins().send4(currency, count);
      this.closeUI();
    });
  }

  override refr(): void {
    super.refr();
    this.typed.clear();
    this.begin();
  }

  private offered(currency: number): number {
    return moneyOf(keyOf(gd.player.uid), currency);
  }

  private get held(): number {
    return gd.bag.getCount(this.shown);
  }

  private keep(): void {
    this.typed.set(this.shown, this.count());
  }

  private begin(): void {
    this.shown = this.currencies.chosen ?? CURRENCIES[0]!;
    // A typed 0 must survive switching, hence ?? and not ||. A currency not visited yet starts
    // with what is already offered.
    this.txt_count.text = this.typed.get(this.shown) ?? this.offered(this.shown);
    this.draw();
  }

  protected override draw(): void {
    this.img_icon.source = moneyIcon(this.shown);
    this.txt_held.text = `身上有 ${this.held}，绑定的不能交易`;
  }
}
