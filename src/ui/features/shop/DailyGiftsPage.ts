import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { type Gift, giftOffer } from '#ui/units/offers/gifts';
import { choiceText, isSoldOut, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';

/** The activity whose gifts come anew every day. */
const DAILY_GIFTS = 401_002;
const CHOOSE = 3427;
const NOT_CHOSEN = '请先完成自选内容';

/** The item that the player has chosen for a gift; 0 for none. */
export const chosenFor = ({ id, activityid }: Gift): number =>
  gd.gifts.getTongYongGiftZixuanMapByActivityId(activityid)[id]?.value ?? 0;

/** A gift of the day. Some also give one thing that the player chooses before he pays. */
class DailyGiftCard extends skinned(OfferRow, 'DailyGiftCardSkin') {
  constructor() {
    super();
    onTap(this.grp_choice, () => {
      const gift = this.data && !isSoldOut(this.data) && cm.tongyong[this.data.key];
      if (gift) uim.show(CHOOSE, new UIData(gift));
    });
  }

  protected override draw(offer: Offer): void {
    super.draw(offer);
    const gift: RowOf<'tongyong'> | undefined = cm.tongyong[offer.key];
    const chosen = gift ? chosenFor(gift) : 0;
    this.grp_choice.visible = !!gift?.optional;
    this.choice.data = chosen ? GridFactory.createItemGridVo(chosen, null, 1) : null;
    this.img_add.visible = !chosen;
    this.txt_choice.text = choiceText(offer, !!chosen);
  }
}

/** Gifts with a limit for each day: free, for items or for money. */
export class DailyGiftsPage extends skinned(UIBase, 'DailyGiftsPageSkin') {
  protected override subjects = () => [gd.gifts, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = DailyGiftCard;
  }

  override refr(): void {
    super.refr();
    this.held.show(2, 6);
    gd.gifts.reqTongYongGiftInfo(DAILY_GIFTS);
  }

  protected override draw(): void {
    const shown = gd.gifts.getConfigByActId(DAILY_GIFTS).filter(({ show }) => checkCondition(show));
    // What is sold out keeps its place.
    this.list.show(shown.toSorted((a, b) => b.index - a.index).map(dailyOffer));
  }
}

function dailyOffer(gift: Gift): Offer {
  const offer = { ...giftOffer(gift), period: '今日' };
  if (!gift.optional || chosenFor(gift)) return offer;
  // Nothing is paid before the choice is made.
  return { ...offer, refusal: NOT_CHOSEN };
}
