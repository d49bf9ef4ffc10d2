/*
 * Lets the player hunt with tickets and buys the missing ones on the way. ready decides whether a
 * hunt may go out: with enough tickets it says yes, with too few it works out their price and,
 * unless told not to ask, opens a dialog and says no. Agreeing there calls luck.ask again with
 * agreed set, which takes ready past the ticket check.
 */
import type { Hunt } from '#data/hunts/XunBaoData';
import { huntClaims } from '#data/hunts/huntClaims';
import { checkCostItems } from '#logic/items/costs';
import { nameOf } from '#logic/items';
import { rowsWith } from '#logic/rows';
import { type ItemCount, itemCount } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, uim } from '#registry';
import { canPay, type Deal } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';
import { summed } from './hunting';
import { PoolHunt } from './PoolHunt';

const WAREHOUSE = 584;
/** The hunt for arts; the other one is for treasures. */
const ARTS = 280021;

/** The hunts of a window of their own. Tickets that are missing can be bought on the way. */
export class DailyHunt extends skinned(PoolHunt, 'DailyHuntSkin') {
  protected readonly verb = '寻宝';
  protected buttons = () => [this.btn_one, this.btn_ten];
  /** The player has agreed to buy what is missing. */
  private agreed = false;

  protected override myCreated(): void {
    super.myCreated();
    const { id } = this.row;
    this.scene.of = id === ARTS ? 'spirit' : 'relics';
    rules(this.btn_rules, id === ARTS ? 3310 : 3311);
    const shown = rowsWith(cm.fortreasures, 'activityId', id)[0]?.showBoxid;
    this.strip.show(rewardCells(shown));
  }

  protected override dealOf(times: number): Deal {
    return { ...super.dealOf(times), buysLack: true };
  }

  protected ready(times: number): boolean {
    const cost = this.costOf(times);
    const ticket = itemCount(cost);
    if (!ticket) return false;
    if (this.agreed || checkCostItems(cost, true)) return true;
    // The price hangs on the row whose cost is the very same text; without a price the lack is
    // shown and nothing is bought.
    const row = cm.fortreasureCost[this.row.id]?.find((way) => way.cost === cost);
    const price = itemCount(row?.price);
    if (!price) {
      gd.using.showLack(ticket.itemId);
      return false;
    }
    // A cost of 10 tickets with 7 in the bag leaves 3 to buy; at 2 each the sum is 6.
    const missing = ticket.count - gd.bag.getCount(ticket.itemId);
    const sum = { itemId: price.itemId, count: price.count * missing };
    const isPaid = canPay(`${sum.itemId}#${sum.count}`);
    // Once the player has chosen not to be asked, being able to pay settles it without the dialog.
    if (gd.xunbao.xunbaoTips || !isPaid) return isPaid;
    this.offerTickets(times, { itemId: ticket.itemId, count: missing }, sum);
    return false;
  }

  private offerTickets(times: number, missing: ItemCount, sum: ItemCount): void {
    const run = (answer: number): void => {
      if (answer !== AlertDialog.AGREE && answer !== AlertDialog.AGREE_SELECT) return;
      if (answer === AlertDialog.AGREE_SELECT) gd.xunbao.xunbaoTips = true;
      // The money may have been spent while the dialog was open.
      if (!canPay(`${sum.itemId}#${sum.count}`)) return;
      // Holds just for this call, so that the next hunt with too few tickets asks again; it relies
      // on ask checking ready before it returns.
      this.agreed = true;
      this.luck.ask(times);
      this.agreed = false;
    };
    const { count, itemId } = missing;
    const text = `还需要${count}个${nameOf(itemId)}，是否花费${sum.count}${nameOf(sum.itemId)}购买${count}个`;
    AlertDialog.showAlert(text, '', ['取消', '确定'], { run }, true, false, true);
  }

  protected override showFound({ item }: Hunt<12>): void {
    this.won.show(summed(item));
  }

  protected override drawPool(): void {}

  protected drawCounts(): void {
    this.txt_cnt.text = `今日已寻宝${this.hunts}次`;
    this.track.show(huntClaims(this.row.id, this.hunts));
  }

  protected override closed(): void {
    super.closed();
    uim.hide(WAREHOUSE);
  }
}
