/*
 * Prices a number of bundles from the count already bought today, and shows the total, the tickets
 * they bring and what is left of the day's limit. It is worked out on opening and again when the
 * bag or the realm's state changes, since a purchase moves the next price. The buy button sends
 * the number found by the latest of these runs.
 */
import { Notif } from '#data/Notif';
import { globalNumber, RealmRule } from '#logic/globals';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Logic } from '#logic/Logic';
import { itemCount } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '../PopUpBase';
import { UseConsumptionOb } from '../widgets/UseConsumptionOb';

const EVENT = [583, 584];

/** Buys bundles of tickets for the secret realm: `new UIData(bundles)`. Each of a day has its own price. */
export class ZWayGetDialog2 extends skinned(PopUpBase<number>, 'ZWayGetDialogSkin2') {
  private buyNum = 0;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => IcetreasureModel.ins().send7(this.buyNum), this.btn_buy);
  }

  override refr(): void {
    this.bindSubject(gd.iceTreasure, gd.bag);
    this.updateInfo();
  }

  override update(id: number): void {
    if (id === Notif.BAG || EVENT.includes(id)) this.updateInfo();
  }

  private updateInfo(): void {
    const { changanmijingInfo: info } = gd.iceTreasure;
    if (!info) return;
    const wanted = this.opd.data ?? 1;
    // Rows are counted from 1: after 3 purchases, 2 wanted bundles read rows 4 and 5.
    const bundles = Array.from({ length: wanted }, (_, i) => itemCount(cm.cxh[info.buyCount + i + 1]?.cost));
    // Rows without a cost drop out here, so buyNum can be smaller than what was wanted: if row 5
    // doesn't exist, just 1 bundle is bought.
    const costs = bundles.flatMap((cost) => cost ?? []);
    const total = costs.reduce((sum, { count }) => sum + count, 0);
    this.buyNum = costs.length;
    // The total is shown under the item of the first cost, so the rows added up have to be priced
    // in the same item.
    const cost =
      total > 0 ? new UseConsumptionOb(`${costs[0]?.itemId}#${total}`, null, null, false, true) : null;
    this.addUseConsumption(cost, this.width / 2, 150);
    this.btn_buy.visible = total > 0;
    this.txt_tips.visible = total === 0;

    const ticket = numberAt(cm.global[RealmRule.TICKET]?.value, 0);
    const tickets = globalNumber(RealmRule.BUNDLE) * this.buyNum;
    this.item.data = GridFactory.createItemGridVo(ticket, null, tickets);
    this.txt_name.text = nameOf(ticket);
    const limit = globalNumber(RealmRule.BUNDLES);
    const left = Html.str(`(${limit - info.buyCount}/${limit})`, Logic.getCol(4013));
    this.txt_count.textFlow = Html.toEle(`今日购买  ${left}`);
  }
}
