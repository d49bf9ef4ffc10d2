import { skinned } from '#platform/ui/skin/skinned';
import { Html } from '#logic/Html';
import { entries, numberAt } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import type { Gift } from '#ui/units/offers/gifts';
import { money, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** The counter of what was bought for real money. */
const PURCHASES = 262;

/** The setting that names the flash of each part: "number#effect". */
const FLASHES = 46248;
/** Milliseconds until each part flashes, and for how long. */
const DELAYS = [500, 0, 300];
const FLASH = 1400;

type GearOffer = Offer & { picture: string; attributes: string };

/** A part of the set: its name, what it gives, and what that does for the hero. */
class SlayerGearCard extends skinned(OfferRow, 'SlayerGearCardSkin') {
  private hasFlashed = false;

  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { picture, attributes } = offer as GearOffer;
    this.img_title.source = picture;
    this.txt_attributes.textFlow = Html.toEle(attributes);
    if (!this.hasFlashed) this.shine();
  }

  /** The parts flash one after the other when they are shown. */
  private shine(): void {
    this.hasFlashed = true;
    const effect = numberAt(entries(cm.global[FLASHES]?.value)[this.itemIndex], 1);
    const begin = DELAYS[this.itemIndex] ?? 0;
    clock.after(begin, () => (this.flash.effect = effect), this);
    clock.after(begin + FLASH, () => (this.flash.effect = 0), this);
  }
}

/** The gear of the demon slayers, each part for money and once. */
export class SlayerGearPage extends skinned(ActivityPage, 'SlayerGearPageSkin') {
  static readonly showTypes = [70_501];
  protected override subjects = () => [gd.offers, gd.countData];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = SlayerGearCard;
  }

  private offerOf({ id, index, desc, reward, showReward, recharge, rmb, time, condition }: Gift): GearOffer {
    const bought = gd.countData.getCount(recharge, PURCHASES);
    return {
      key: id,
      title: '',
      picture: `slayer_${index}`,
      attributes: desc,
      reward: showReward || reward,
      price: money(recharge, rmb),
      bought,
      left: time - bought,
      total: time,
      condition,
      activity: this.row,
    };
  }

  protected override draw(): void {
    this.list.show(gd.offers.getToMoShenZhuangConfigArr().map((gift) => this.offerOf(gift)));
  }
}
