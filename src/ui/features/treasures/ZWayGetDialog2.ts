/*
 * Offers tickets in bundles and sends the purchase. draw() asks the shared record how many of the
 * wanted bundles can be had and at what price; the button, the number of tickets and the request
 * all use that answer, not the number asked for. Without a price the button gets no deal and the
 * tip shows in its place.
 */
import { globalNumber, RealmRule } from '#logic/globals';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { GridFactory } from '#logic/items/GridFactory';
import { getCol } from '#logic/text/colour';
import { numberAt } from '#logic/text/joined';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Buys bundles of tickets for the secret realm: `new UIData(bundles)`. Each of a day has its own price. */
export class ZWayGetDialog2 extends skinned(PopUpBase<number>, 'ZWayGetDialogSkin2') {
  override readonly showsGains = true;
  protected override subjects = () => [gd.iceTreasure, gd.bag];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override draw(): void {
    const { changanmijingInfo: info } = gd.iceTreasure;
    // The count of bundles bought today is read below, so nothing is drawn before the record is
    // there.
    if (!info) return;
    const { count, price } = gd.iceTreasure.bundles(this.opd.data ?? 1);
    const run = () => IcetreasureModel.ins().send7(count);
    this.deal.show(price ? { caption: '购 买', price, run } : undefined);
    this.txt_tips.visible = !price;

    const ticket = numberAt(cm.global[RealmRule.TICKET]?.value, 0);
    // Two bundles of 10 show as 20 tickets, even if three were asked for.
    const tickets = globalNumber(RealmRule.BUNDLE) * count;
    this.item.data = GridFactory.createItemGridVo(ticket, null, tickets);
    this.txt_name.text = nameOf(ticket);
    const limit = globalNumber(RealmRule.BUNDLES);
    const left = Html.str(`(${limit - info.buyCount}/${limit})`, getCol(4013));
    this.txt_count.textFlow = Html.toEle(`今日购买  ${left}`);
  }
}
