import { quickGetItem } from '#logic/items/quickGet';
import { itemCounts } from '#logic/text/items';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { isMoney } from '#ui/units/offers/Offer';
import { mysteryGoods } from './mystery';

/** Where its money comes from is told under this item. */
const MONEY_BAG = 3022812;

class MysteryShopPage extends skinned(UIBase, 'MysteryShopPageSkin') {
  protected override subjects = () => [gd.cangbaotu, gd.goalVipData];
  private readonly goods = mysteryGoods();

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_get, () => quickGetItem(MONEY_BAG));
  }

  override refr(): void {
    super.refr();
    this.list.show(this.goods);
  }

  protected override draw(): void {
    const prices = this.goods.offers().flatMap(({ price }) => (isMoney(price) ? [] : itemCounts(price)));
    this.held.show(...new Set(prices.map(({ itemId }) => itemId)));
  }
}

/** The mystery shop of the treasure maps. */
export class TreasureMapStorePop extends PopCommon {
  override radioName = ['神秘商店'];
  override pages = [MysteryShopPage];

  /** It is asked for by two numbers, which show the same. */
  protected override askedPage(): number {
    return 0;
  }
}
