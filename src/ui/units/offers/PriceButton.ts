import { Html } from '#logic/Html';
import { moneyIcon } from '#ui/framework/pictures';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import type { List } from '#platform/controls/List';
import { Button } from '#platform/ui/Button';
import type { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked, justTapped } from '#platform/ui/touch';
import { costState } from '#ui/framework/costState';
import { isMoney, type Price } from './Offer';

/** Of these currencies every piece counts. */
const TO_THE_LAST = [2, 6];
const [INK, SHORT] = [0x4a2408, 0xb3120a];
const FREE = '免费领取';

/** An entry of a price on its button. Red: the hero has too little. */
class PriceTag extends skinned(ItemRenderer<ItemCount>, 'PriceTagSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count } = this.data;
    this.icon.source = moneyIcon(itemId);
    const cents = Math.round(count * 100) / 100;
    this.txt_count.text = TO_THE_LAST.includes(itemId) ? cents : Html.numToWan(cents);
    this.txt_count.textColor = costState(this.data).enough ? INK : SHORT;
  }
}

/** The golden button that says what a purchase costs: `<PriceButton name="btn_buy" money="{0}元购买"/>`. */
export class PriceButton extends Button {
  /** How it says a price in yuan. */
  money = '{0}元';
  declare readonly labelDisplay: Label;
  declare readonly tags: List<ItemCount>;
  /** The product that it sells for money; 0 for other prices. */
  private sold = 0;

  constructor() {
    super('PriceButtonSkin');
    this.interactiveChildren = false;
    this.tags.itemRenderer = PriceTag;
  }

  show(price: Price): void {
    const costs = isMoney(price) ? [] : itemCounts(price);
    this.tags.visible = costs.length > 0;
    this.tags.show(costs);
    this.labelDisplay.visible = costs.length === 0;
    this.labelDisplay.text = isMoney(price) ? this.money.replace('{0}', String(price.rmb)) : FREE;
    // A tap on it has brought up something else for money: nobody pays for that before he can have read it.
    const sold = isMoney(price) ? price.recharge : 0;
    if (sold && this.sold !== sold && justTapped().includes(this)) comesUnasked(this);
    this.sold = sold;
  }
}
