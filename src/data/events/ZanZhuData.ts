/*
 * Serves the exchange offers, the taking back of items and the personal rewards of sponsors.
 * Offers and conditions are read from configuration at each call, while the remaining recharge,
 * the amount exchanged and the reward states come from server messages. Each of those messages
 * ends in a notification, 619 for exchanges and 620 for rewards.
 */
import { checkCondition } from '#logic/conditions/check';
import { SponsorOffer } from '#logic/globals';
import { nameOf } from '#logic/items';
import { usableCount } from '#logic/items/usable';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import type { BagModel } from '#net/models/BagModel';
import { cm } from '#registry';
import { keptOf } from '../bag/RecyclePick';
import { DataBase } from '../DataBase';

type Reward = NonNullable<Reply<typeof ActivityModel, 192>['rewards'][number]>;

const CLAIMABLE = 1;

function offerOf(setting: number) {
  const text = cm.global[setting]?.value;
  // Keeps the first and last entries only: of three, the middle one is dropped, and of a single
  // one the item is left undefined and falls back to 0 below.
  const [points, item] = itemCounts(text).filter((_, place, all) => place === 0 || place === all.length - 1);
  return {
    dianItemId: points?.itemId ?? 0,
    dianCount: points?.count ?? 0,
    dianName: nameOf(points?.itemId ?? 0),
    itemId: item?.itemId ?? 0,
    itemCount: item?.count ?? 0,
    itemName: nameOf(item?.itemId ?? 0),
  };
}

/** What sponsors exchange and take back. */
export class ZanZhuData extends DataBase {
  /** Recharges in yuan that can still be exchanged. */
  duiHuanRechargeLeft = 0;
  /** How much of the second item was exchanged today. */
  exchangedItem2 = 0;
  private readonly _geRenDataDic: Record<number, Record<number, Reward> | undefined> = {};

  updateRMBInfoMessage({ recharge, yuanBao }: Reply<typeof BagModel, 53>): void {
    this.duiHuanRechargeLeft = recharge;
    this.exchangedItem2 = yuanBao;
    this.sendNotif(619);
  }

  updateRMBExchangeMessage({ decVal }: Reply<typeof BagModel, 55>): void {
    // The message carries the amount used, not the new balance: 100 left and a decVal of 30 leave
    // 70. The full message sets the balance outright.
    this.duiHuanRechargeLeft -= decVal;
    this.sendNotif(619);
  }

  /** "points&recharge&item". */
  getDuiHuan1Message() {
    return {
      ...offerOf(SponsorOffer.WITH_RECHARGE),
      chongZhi: fields(cm.global[SponsorOffer.WITH_RECHARGE]?.value, '&')[1] ?? '',
    };
  }

  getDuiHuan2Message() {
    return offerOf(SponsorOffer.DAILY);
  }

  /** The most that can be exchanged in a day. */
  getYuanBaoMax(): number {
    const open = inOrder(cm.yuanBaoDuiHuan).filter(({ condition }) => checkCondition(condition));
    // Takes the best open row, not the sum: 100 and 300 give 300. The leading 0 covers the case
    // that no row is open, where Math.max would give -Infinity.
    return Math.max(0, ...open.map(({ yuanbaomax }) => yuanbaomax));
  }

  /** He won't miss what he gives back: all of a kind go at once. */
  canSpare(itemId: number): boolean {
    return usableCount(itemId) > 0 && keptOf(itemId) === 0;
  }

  /** Something that is taken back can be spared. */
  getHuiShouRedHint(): boolean {
    return inOrder(cm.rmbHuiShou).some(
      ({ condition, itemid }) => this.canSpare(itemid) && checkCondition(condition),
    );
  }

  updateGeRen({ activityID, rewards }: Reply<typeof ActivityModel, 192>): void {
    // Rewards are merged by cfgId, so those that a message does not mention keep their last known
    // state.
    const known = (this._geRenDataDic[activityID] ??= {});
    for (const reward of present(rewards)) known[reward.cfgId] = reward;
    this.sendNotif(620);
  }

  getGeRenShouBaoState(activityId: number, id: number): number {
    // An unknown activity or reward reads as 0, which the hint below does not count as claimable.
    return this._geRenDataDic[activityId]?.[id]?.state ?? 0;
  }

  getGeRenShouBaoHint(activityId: number): boolean {
    // A claimable state is not enough: the row's condition must hold as well.
    return rowsWith(cm.huishouQuanFu, 'activityId', activityId).some(
      ({ id, condition }) =>
        this.getGeRenShouBaoState(activityId, id) === CLAIMABLE && checkCondition(condition),
    );
  }
}
