import { toNumber } from '#logic/text/joined';
import { present } from '#logic/lists';
import { StoreModel } from '#net/models/StoreModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type Goods, goodsOffer } from '#ui/units/offers/goods';

/** A few goods to buy at once: `new UIData(null, [row, row])`, or as a link names them, one argument each. */
export class storeBuyTipView extends skinned(PopUpBase, 'StoreBuyTipSkin') {
  private get goods(): Goods[] {
    return present(this.opd.args.flat().map((id) => cm.store[toNumber(String(id))]));
  }

  override refr(): void {
    super.refr();
    const { goods } = this;
    this.held.show(...new Set(goods.map(({ moneyType }) => moneyType)));
    this.list.show({
      from: [gd.store],
      ask() {
        for (const shop of new Set(goods.map(({ sellId }) => sellId))) StoreModel.ins().send2(shop);
      },
      offers: () => goods.map((row) => goodsOffer(row)),
    });
  }
}
