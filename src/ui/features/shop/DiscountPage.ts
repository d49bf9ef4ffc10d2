/*
 * Shows the gifts of one activity whose condition holds, split by their button value. Those with
 * no button go to the list, while buttons 1 and 2 pick the left and the right pack. Both large
 * packs go through drawLarge, which also fills in a text with prices. Opening sends a request for
 * the activity, and draw reads the gifts afresh from gd.gifts.
 */
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { numbers } from '#logic/text/joined';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Gift, giftOffer } from '#ui/units/offers/gifts';
import type { OfferRow } from '#ui/units/offers/OfferRow';

const DISCOUNTS = 401_003;
const PRIZES = 521;
/** What the large packs say of the prices that they save. */
const TEXTS = [3351, 3352];

/** "{s}" in turn are the prices of the packs that this one replaces, then its own. */
function textOf({ association, rmb }: Gift, place: number): string {
  // The order matters, since prices are matched to the marks by position. A pack that is not in
  // the table still takes its place, with price 0.
  const prices = [...numbers(association).map((id) => cm.tongyong[id]?.rmb ?? 0), rmb];
  // A string pattern replaces only the first match, so each pass fills the next mark. Prices 6, 12
  // and 30 turn "{s}, {s}, {s}" into "6, 12, 30".
  return prices.reduce<string>(
    (text, price) => text.replace('{s}', `${price}`),
    cm.lang[TEXTS[place] ?? 0] ?? '',
  );
}

/** Two large packs, and packs of the day beside them. */
export class DiscountPage extends skinned(UIBase, 'DiscountPageSkin') {
  protected override subjects = () => [gd.gifts, gd.activity, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_prize, () => uim.show(PRIZES));
  }

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send6(DISCOUNTS);
  }

  protected override draw(): void {
    const shown = gd.gifts.getConfigByActId(DISCOUNTS).filter(({ show }) => checkCondition(show));
    const leftOf = (gift: Gift): number => gd.gifts.getGiftCountData(gift)[0];
    // The packs with the most purchases left come first, so those with none sink to the end.
    const listed = shown.filter(({ button }) => !button).toSorted((a, b) => leftOf(b) - leftOf(a));
    this.list.show(listed.map((gift) => ({ ...giftOffer(gift), period: '今日' })));
    this.drawLarge(
      this.left_pack,
      this.txt_left,
      shown.find(({ button }) => button === 1),
      0,
    );
    this.drawLarge(
      this.right_pack,
      this.txt_right,
      shown.find(({ button }) => button === 2),
      1,
    );
    this.updateHint(this.btn_prize, gd.recharged.showStoreLeiJiRedpoint());
  }

  private drawLarge(
    row: OfferRow,
    text: DiscountPage['txt_left'],
    gift: Gift | undefined,
    place: number,
  ): void {
    row.visible = text.visible = !!gift;
    row.data = gift ? giftOffer(gift) : null;
    // Without a gift the old text stays, but it is hidden above.
    if (gift) text.textFlow = Html.toEle(textOf(gift, place));
  }
}
