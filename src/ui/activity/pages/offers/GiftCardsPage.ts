/*
 * Shows an activity's gifts as cards and dresses the page by showType. All four types share the
 * list filled from gifts(), while refr() switches the card class, daily wording, prize row, link
 * and held currency on or off for the type at hand.
 */
import { follow } from '#logic/links';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { gifts } from '#ui/units/offers/gifts';
import { limitedTo, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const BADGES = 19860;
const SPECIALS = 148;
const ARMS = 65001;
const BOUND_CHARMS = 6;

/** The lights over the two weapons that are sold side by side. */
const LIGHTS = [250404, 250405];

class ArmsCard extends skinned(OfferRow, 'ArmsCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    // The card at index 0 gets 250404 and the one at index 1 gets 250405; further cards get 0.
    this.light.effect = LIGHTS[this.itemIndex] ?? 0;
  }
}

/** Gifts of an activity on cards: free, for items or for money. */
export class GiftCardsPage extends skinned(ActivityPage, 'GiftCardsPageSkin') {
  static readonly showTypes = [BADGES, SPECIALS, 30015, ARMS];
  protected override subjects = () => [gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_link, () => follow(this.row.link));
  }

  override refr(): void {
    // Marks this activity as opened, at each refresh and before the inherited refresh runs.
    gd.gifts.isFirstOpenLim[this.row.id] = true;
    super.refr();
    const { showType, param, link } = this.row;
    // The card class is swapped before the list is filled below, so that the first cards shown are
    // already ArmsCards.
    if (showType === ARMS) {
      this.list.itemRendererSkinName = undefined;
      this.list.itemRenderer = ArmsCard;
    }
    const isDaily = showType === BADGES || showType === SPECIALS;
    this.list.show(isDaily ? limitedTo('今日', gifts(this.row)) : gifts(this.row));
    // What the badges are made into.
    this.prizes.visible = showType === BADGES;
    // For other types param is not read as rewards; the row is emptied as well as hidden.
    this.prizes.show(showType === BADGES ? rewardCells(param) : []);
    this.btn_link.visible = showType === BADGES && !!link;
    this.held.visible = showType === SPECIALS;
    if (showType === SPECIALS) this.held.show(BOUND_CHARMS);
  }
}
