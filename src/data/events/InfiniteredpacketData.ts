/*
 * Asks for the counters at login, copies the reply onto its own fields, and answers lookups from
 * the copied list.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { DataBase } from '../DataBase';

type Exchange = Reply<typeof InfiniteredpacketModel, 3>;

/** The counters of the endless red packets. */
export class InfiniteredpacketData extends DataBase {
  recycleCount = 0;
  rewardCount = 0;
  rechargeCount = 0;
  moneyCount = 0;
  singleCountBeanList?: Exchange['singleCountBeanList'];

  override sendLoginReq(): void {
    InfiniteredpacketModel.ins().send1();
  }

  updateInfiniteredpacketInfo(exchange: Exchange): void {
    // Fields here must be named as in the reply, since they are filled by name.
    Object.assign(this, exchange);
    this.sendNotif(837);
  }

  /** How often a packet was had today. */
  getCountById(key: number): number {
    // A packet without an entry, or no list yet, counts as 0.
    return present(this.singleCountBeanList).find((entry) => entry.key === key)?.value ?? 0;
  }
}
