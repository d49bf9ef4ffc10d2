/*
 * Works out how many packets the player may have today and whether one can be exchanged now. The
 * day's total comes from the reply kept here, but the count of each packet is read from the
 * separate counters in gd.infiniteredpacketData, so the hint needs both to be up to date.
 */
import type { RowOf } from '#config/tables';
import { callsForPay } from '#logic/items/costs';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { allowance } from '../shapes/allowance';

type Exchange = Reply<typeof InfiniteredpacketModel, 3>;

const CARDS = [1, 2, 3, 4];

/** The exchange of vouchers for red packets: how many the player may have today. */
export class WuXianHongBaoData extends DataBase {
  hongbaoData?: Exchange;

  override sendLoginReq(): void {
    InfiniteredpacketModel.ins().send1();
  }

  updateInfo(exchange: Exchange): void {
    this.hongbaoData = exchange;
    this.sendNotif(831);
  }

  /** The packets of a day: some for everybody, more for a recharge and for each privilege card. */
  getRecycleCount(): number {
    const { recoveryCount = 0, addCount = '' } = cm.wuxianhongbao[1] ?? {};
    const [yuan = 0, bonus = 0] = numbers(addCount);
    // With 50 and 2 in addCount, a recharge total of 5000 gives 50, which reaches the mark and
    // adds 2; 4999 adds nothing.
    const forRecharge = gd.recharge.dayTotalRechargeNew / 100 >= yuan ? bonus : 0;
    const held = CARDS.filter((card) => gd.privilege.privilegeInfo[card]);
    return held.reduce(
      (sum, card) => sum + (cm.mengzhuling[card]?.wuxianhongbao ?? 0),
      recoveryCount + forRecharge,
    );
  }

  checkHint(): boolean {
    if (!this.hongbaoData) return false;
    // No hint without room in the daily total, even if a single packet has its own count left.
    const { left } = allowance(this.getRecycleCount(), 0, this.hongbaoData.recycleCount);
    const canHave = ({ id, cost, singleCount }: RowOf<'wuxianhongbao'>): boolean =>
      singleCount > gd.infiniteredpacketData.getCountById(id) && callsForPay(cost);
    return left > 0 && inOrder(cm.wuxianhongbao).some(canHave);
  }
}
