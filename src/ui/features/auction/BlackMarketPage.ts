/*
 * Shows one page of goods at a time and lets the player buy a thing after a question. The page
 * number is kept here, the goods in gd.paimai: turning asks the server for a page and redraws at
 * once, and draw shows goods only if they belong to the number now wanted. Buying goes through
 * askToPay, which is given the price, the question and the request to send.
 */
import { Html } from '#logic/Html';
import { colouredName, nameOf } from '#logic/items';
import { lackFor } from '#logic/items/lack';
import { present } from '#logic/lists';
import { BourseModel } from '#net/models/BourseModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { askToPay } from '#ui/units/common/ask';
import type { Offer } from '#ui/units/offers/Offer';

const PAGES = 30;

function question(itemId: number, price: string): string {
  // A lack text, if there is one, is added on a second line of the question; the purchase can
  // still be confirmed.
  const lack = lackFor(itemId);
  const asked = `确定花费${price}购买${colouredName(itemId)}吗？`;
  return lack ? `${asked}<br>${Html.str(lack, Html.New106)}` : asked;
}

/** What nobody asks the origin of, page by page. Each thing is there once. */
export class BlackMarketPage extends skinned(UIBase, 'BlackMarketPageSkin') {
  protected override subjects = () => [gd.paimai, gd.bag];
  private number = 1;

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_prev, () => this.turn(-1));
    onTap(this.btn_next, () => this.turn(1));
  }

  override refr(): void {
    super.refr();
    // Turning by 0 asks for the current page again without moving.
    this.turn(0);
  }

  private turn(by: number): void {
    // Keeps the number within 1 to 30, so turning back from page 1 asks for page 1.
    this.number = Math.max(1, Math.min(this.number + by, PAGES));
    BourseModel.ins().send27(this.number);
    this.redraw();
  }

  protected override draw(): void {
    const { blackMarket } = gd.paimai;
    // Until the answer for the wanted page is there the list is empty: with page 2 loaded and 3
    // wanted, the goods of page 2 are not offered under the wrong number.
    const goods = blackMarket?.page === this.number ? present(blackMarket.goods) : [];
    const offers = goods.map(
      ({ id, itemId, count, costItemId, price, sold }): Offer => ({
        key: id,
        title: nameOf(itemId),
        reward: `${itemId}#${count}`,
        price: `${costItemId}#${price}`,
        bought: Number(sold),
        left: sold ? 0 : 1,
        asks: true,
        take: () =>
          askToPay(`${costItemId}#${price}`, question(itemId, `${price}${nameOf(costItemId)}`), () =>
            BourseModel.ins().send29(id),
          ),
      }),
    );
    this.list.show(offers);
    this.txt_page.text = `${this.number}/${PAGES}`;
    this.btn_prev.visible = this.number > 1;
    this.btn_next.visible = this.number < PAGES;
    // The set leaves each currency once, however many goods cost it.
    this.held.show(...new Set(goods.map(({ costItemId }) => costItemId)));
  }
}
