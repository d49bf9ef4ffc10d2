/*
 * Sells gifts that run out, with one row of tabs for their groups and one for the gifts of the
 * chosen group. The records in `gd.timeGift` say which gifts the hero has, and the `timeGifg`
 * table says what each contains. `refr` picks the group and gift to open on, or closes the window
 * when nothing is on offer; `draw` then fills the tabs and shows the chosen gift with its
 * remaining time.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder, rowsBy } from '#logic/rows';
import { secondsLeft } from '#logic/time/server';
import { TimegiftModel } from '#net/models/TimegiftModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { isSoldOut, money, type Offer } from '#ui/units/offers/Offer';

type Gift = RowOf<'timeGifg'>;

/**
 * What is left comes from the record: 2 for sale and 1 bought leave 1. Without a record nothing is
 * left.
 */
function offerOf(gift: Gift): Offer {
  const record = gd.timeGift.data[gift.id];
  const count = record?.count ?? 0;
  return {
    key: gift.id,
    title: gift.giftpackname,
    reward: gift.reward,
    price: money(gift.rechargeid, gift.rmb),
    bought: count,
    left: record ? gift.number - count : 0,
    total: gift.number,
    condition: gift.conditions,
  };
}

/**
 * The end in seconds: a record's time of 1000 and an `overtime` of 100 give 1100.
 */
const endOf = ({ id, overtime }: Gift): number => (gd.timeGift.data[id]?.time ?? 0) + overtime;

/** Gifts that the server opens for a hero for a while, by their groups. */
export class ActivityLimitSur2 extends skinned(PopUpBase, 'ActivityLimitSur2Skin') {
  protected override subjects = () => [gd.recharge, gd.timeGift];
  /** The gift on which it opens. */
  private first: number | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.groups.onChoose(() => this.draw());
    this.gifts.onChoose(() => this.draw());
    this.txt_rinfo.over = () => this.redraw();
  }

  private get known(): Gift[] {
    return present(inOrder(gd.timeGift.data).map((record) => record && cm.timeGifg[record.configId]));
  }

  /** What is on offer, and the group that was just bought while the player looks at it. */
  private offered(): Gift[] {
    return this.known.filter(
      ({ group, conditions }) =>
        (!gd.timeGift.giftBuy[group] || group === this.groups.chosen) && checkCondition(conditions),
    );
  }

  override refr(): void {
    super.refr();
    // The choice is cleared before `offered` runs, because that keeps the chosen group even when
    // it is bought. Otherwise the group of the last opening would still count as on offer.
    this.groups.chosen = undefined;
    const open = this.offered();
    // It opens on one that can still be bought.
    const sold = open.find((gift) => secondsLeft(endOf(gift)) > 0 && !isSoldOut(offerOf(gift)));
    this.groups.chosen = (sold ?? open[0])?.group;
    this.first = sold?.id;
    if (open.length > 0) return;
    // Nothing is on offer any more: the button learns of it.
    TimegiftModel.ins().send2();
    this.closeUI();
  }

  protected override draw(): void {
    const groups = [
      ...rowsBy(Object.fromEntries(this.offered().map((gift) => [gift.id, gift])), 'group').values(),
    ];
    this.groups.show(groups.map(([first]) => ({ key: first!.group, name: first!.typename })));
    this.groups.visible = groups.length > 1;
    // Taken from `known`, not `offered`: within the group, gifts whose conditions fail get a tab
    // too.
    const shown = this.known.filter(({ group }) => group === this.groups.chosen);
    this.gifts.show(shown.map(({ id, giftname }) => ({ key: id, name: giftname })));
    this.gifts.visible = shown.length > 1;
    // Applied at one draw only and then forgotten, so that later draws leave the player's own
    // choice alone.
    if (this.first !== undefined && shown.some(({ id }) => id === this.first)) this.gifts.chosen = this.first;
    this.first = undefined;
    const gift = shown.find(({ id }) => id === this.gifts.chosen);
    if (!gift) return;
    const end = endOf(gift);
    this.txt_rinfo.until(end);
    const offer = offerOf(gift);
    this.offer.data = offer;
    // A gift that is not sold out loses its buy button once its time is up.
    if (!isSoldOut(offer)) this.offer.btn_buy.visible = secondsLeft(end) > 0;
    this.txt_baifenbi.text = gift.picture1;
    this.light.effect = gift.effects;
  }
}
