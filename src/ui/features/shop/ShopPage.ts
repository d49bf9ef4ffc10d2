import { onSale } from '#data/trade/onSale';
import { StoreData } from '#data/trade/StoreData';
import { quickGetItem } from '#logic/items/quickGet';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { goods } from '#ui/units/offers/goods';
import { mallShops } from './mallShops';

const BUY_WINDOW = 711;
/** Links lead straight to the purchase of these goods. */
const ASKED_GOODS = 61029;
/** Where a shop's money comes from. */
const SOURCES: Readonly<Record<number, number>> = { [StoreData.Store_ShenBingBi]: 3022812 };
const NOTES: Readonly<Record<number, string>> = {
  [StoreData.Store_Fengyun]: '风云币在神魔乱斗里赢得',
  [StoreData.Store_KuaFu2]: '跨服徽在赤壁之战的异界里赢得',
};

/**
 * The goods of a shop, with what the hero holds of the money that they cost. It is shown with the number of the shop. One of
 * the mall has its tabs; any other stands alone.
 */
export class ShopPage extends skinned(UIBase<number>, 'ShopPageSkin') {
  protected override subjects = () => [gd.store];
  private shop: number | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose((shop) => this.enter(shop));
    onTap(this.btn_get, () => quickGetItem(SOURCES[this.shop ?? 0] ?? 0));
  }

  override refr(): void {
    super.refr();
    const asked = Number(this.opd.data ?? 0);
    const shops = mallShops();
    const isAlone = asked > 0 && shops.every(({ key }) => key !== asked);
    this.currentState = isAlone ? 'single' : 'up';
    this.tabs.visible = !isAlone;
    this.tabs.chosen = asked;
    this.tabs.show(shops.filter(({ isOpen }) => isOpen));
    this.enter(isAlone ? asked : this.tabs.chosen);
    if (Number(this.opd.args[1]) !== ASKED_GOODS) return;
    uim.show(BUY_WINDOW, new UIData({ storeId: ASKED_GOODS, initNum: 1, limitNum: 1 }));
  }

  private enter(shop: number | undefined): void {
    // Its question is about goods of the shop that is left.
    uim.hide(BUY_WINDOW);
    this.shop = shop;
    if (shop === undefined) return;
    this.list.show(goods(shop));
    this.scroller.scrollTo({ v: 0 }, 0);
    this.redraw();
  }

  protected override draw(): void {
    const { shop = 0 } = this;
    const coins = onSale(shop).map(({ moneyType }) => moneyType);
    this.held.show(...new Set(coins));
    this.btn_get.visible = shop in SOURCES;
    this.txt_note.text = NOTES[shop] ?? '';
  }
}
