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

/** How much money goes into the running trade; none takes it back. */
export class TradeMoneyAlert extends skinned(PopUpBase, 'TradeMoneyAlertSkin') {
  protected override subjects = () => [gd.bag];
  private readonly count = numberField(this.txt_count, () => ({ least: 0, most: this.held }));

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.currencies.show(CURRENCIES.map((key) => ({ key, name: nameOf(key) })));
    this.currencies.onChoose(() => this.begin());
    onTap(this.btn_sure, () => {
      TradeModel.ins().send4(this.currency, this.count());
      this.closeUI();
    });
  }

  override refr(): void {
    super.refr();
    this.begin();
  }

  private get currency(): number {
    return this.currencies.chosen ?? CURRENCIES[0]!;
  }

  private get held(): number {
    return gd.bag.getCount(this.currency);
  }

  private begin(): void {
    this.txt_count.text = moneyOf(keyOf(gd.player.uid), this.currency);
    this.draw();
  }

  protected override draw(): void {
    this.img_icon.source = moneyIcon(this.currency);
    this.txt_held.text = `身上有 ${this.held}，绑定的不能交易`;
  }
}
