import { checkCondition } from '#logic/conditions/check';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { giftOffer } from '#ui/units/offers/gifts';
import type { Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { privilegeWith } from '../quest/eliteRules';

const GIFTS = 420002;

/** A pack also brings a privilege for elite challenges. */
class LessonCard extends skinned(OfferRow, 'ShenJiCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    this.txt_privilege.text = privilegeWith(offer.key);
  }
}

/** Packs that bring the skills of body refining. */
export class LianTiShenJiPop extends skinned(PopUpBase, 'LianTiShenJiSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.liantiData];

  protected override myCreated(): void {
    super.myCreated();
    this.item_list.itemRenderer = LessonCard;
  }

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send6(GIFTS);
  }

  protected override draw(): void {
    const shown = gd.zhuansheng.getConfigByActId(GIFTS).filter(({ show }) => checkCondition(show));
    this.item_list.show(shown.toSorted((a, b) => a.index - b.index).map(giftOffer));
  }
}
