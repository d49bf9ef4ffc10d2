/*
 * Lists the packs of one gift activity, each as a card that also names a skill and a privilege.
 * Each refresh asks for the activity through ZhuanshengModel, and draw builds the list from
 * gd.gifts, keeping the packs whose show condition holds and sorting them by index. The cards look
 * up their texts by the key of their offer.
 */
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { giftOffer } from '#ui/units/offers/gifts';
import type { Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { privilegeWith } from '../quest/eliteRules';

const GIFTS = 420002;

/** A pack teaches the skill of its place, and brings a privilege for elite challenges. */
class LessonCard extends skinned(OfferRow, 'ShenJiCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    // The index of a pack counts from 1, so index 3 takes the third row of liantibuff. Without an
    // index the place is -1, no skill is found, and buff 0 is looked up instead.
    const skill = inOrder(cm.liantibuff)[(cm.tongyong[offer.key]?.index ?? 0) - 1];
    this.txt_skill.text = cm.buff[skill?.buffid ?? 0]?.txt ?? '';
    this.txt_privilege.text = privilegeWith(offer.key);
  }
}

/** Packs that bring the skills of body refining. */
export class LianTiShenJiPop extends skinned(PopUpBase, 'LianTiShenJiSkin') {
  protected override subjects = () => [gd.gifts, gd.liantiData];

  protected override myCreated(): void {
    super.myCreated();
    this.item_list.itemRenderer = LessonCard;
  }

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send6(GIFTS);
  }

  protected override draw(): void {
    const shown = gd.gifts.getConfigByActId(GIFTS).filter(({ show }) => checkCondition(show));
    this.item_list.show(shown.toSorted((a, b) => a.index - b.index).map(giftOffer));
  }
}
