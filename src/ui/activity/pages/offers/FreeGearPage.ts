/*
 * Sells pieces of gear one time each and tracks the prize for the full set. Both come from the
 * same table: rows of group 0 describe the prize, the others are for sale. refr() gives the list
 * its offers, made by offerOf, while draw() shows the prize and how far the player has come
 * according to gd.offers.freeEquips.
 */
import type { RowOf } from '#config/tables';
import { colouredName } from '#logic/items';
import { Html } from '#logic/Html';
import { careerPart } from '#logic/text/career';
import { itemCount } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import { money, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const RULES = 2751;

type GearOffer = Offer & { tips: string };

class FreeGearCard extends skinned(OfferRow, 'FreeGearCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    // The cast relies on this card being used just for the list of FreeGearPage, whose offers all
    // carry tips.
    this.txt_tips.textFlow = Html.toEle((offer as GearOffer).tips);
  }
}

/** Gear for the hero's career whose price comes back in charms, and a prize for who buys all of it. */
export class FreeGearPage extends skinned(ActivityPage, 'FreeGearPageSkin') {
  static readonly showTypes = [48];
  protected override subjects = () => [gd.offers];

  protected override myCreated(): void {
    super.myCreated();
    rules(this.txt_link, RULES);
    this.list.itemRenderer = FreeGearCard;
  }

  private offerOf({
    id,
    name,
    tips,
    reward,
    rechargeId,
    recharge,
  }: RowOf<'actFreeEquip'>[number]): GearOffer {
    // Without a record for this activity the piece counts as not bought, so it shows 0 bought and
    // 1 left.
    const isBought = !!gd.offers.freeEquips[this.row.id]?.buyList.includes(id);
    return {
      key: id,
      title: name,
      tips,
      reward: careerPart(reward, '|'),
      price: money(rechargeId, recharge),
      bought: Number(isBought),
      left: isBought ? 0 : 1,
      activity: this.row,
    };
  }

  override refr(): void {
    super.refr();
    this.list.show({ offers: () => this.onSale.map((row) => this.offerOf(row)), from: [gd.activity] });
  }

  private get gear() {
    return (cm.actFreeEquip[this.row.id] ?? []).filter(({ activityId }) => activityId === this.row.id);
  }

  private get onSale() {
    // Leaves out the prize row, which would otherwise appear as a piece for sale and raise the
    // total that draw() shows.
    return this.gear.filter(({ group }) => group !== 0);
  }

  protected override draw(): void {
    // Without a row of group 0 there is no prize, and its group is hidden; the lines below then
    // fall back to null and item 0.
    const prize = careerPart(this.gear.find(({ group }) => group === 0)?.reward, '|');
    const { buyList = [], allBuy } = gd.offers.freeEquips[this.row.id] ?? {};
    this.grp_prize.visible = !!prize;
    this.prize.data = rewardCells(prize)[0] ?? null;
    this.txt_prize.textFlow = Html.toEle(colouredName(itemCount(prize)?.itemId ?? 0));
    // With 2 of 5 pieces bought this reads "2/5"; once allBuy is set, the text that the prize was
    // sent replaces the count.
    this.txt_had.text = allBuy ? '已送出' : `${buyList.length}/${this.onSale.length}`;
  }
}
