/*
 * Joins the server's messages about prizes with the tables. For days with recharges or purchases
 * an update works out finished lists with a flag on each prize, and getters and red dots just read
 * them; a pack's condition that is met later therefore shows only after the next update. Daily
 * specials and free recharges are kept as sent and checked against the tables when someone asks.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { LingquStatus } from '#logic/states';
import { cm } from '#registry';
import { ActivityFunds } from './ActivityFunds';
import type { Sent } from './ActivityGoals';
import { bySequence, dayPrizes, isReady, type PrizeEntry } from './prizes';

type DayReward = RowOf<'daysrewards'>;
type StorePrize = RowOf<'tehuileiji'>[number];
type FreeRecharge = RowOf<'mianfeileichong'>;

/** Prizes for days with a recharge or a purchase, daily specials, and recharges for free. */
export class ActivityPrizes extends ActivityFunds {
  // Days with a recharge: packs of the day, and prizes for their number.
  private leiChongActId = -1;
  private leichongDays = 0;
  private leichongLibaoInfo: PrizeEntry[] = [];
  private leijiPrizeInfo: PrizeEntry[] = [];
  private curDayReward: DayReward | null = null;

  // The same for purchases in the store's discounts.
  private storeActId = -1;
  /**
   * Like the id it is -1 until the first update; `storePrizes` is null for as long.
   */
  private storeDays = -1;
  private storePrizes: PrizeEntry[] | null = null;

  meiRiTeHuiInfo: Record<number, Sent<271> | undefined> = {};
  freeRechargeServerData: Record<number, Sent<345> | undefined> = {};

  updateLeichongLibaoInfo({ activityID, dailyRewardList, leijiRewardList, day }: Sent<282>): void {
    this.leiChongActId = activityID;
    this.leichongDays = day;
    // `condition` decides whether a pack is listed, `collectioncondition` whether it can be
    // claimed. A claimed pack stays in the list even if its condition no longer holds.
    this.leichongLibaoInfo = rowsWith(cm.dailypaynew, 'activityid', activityID)
      .filter(({ id, condition }) => dailyRewardList.includes(id) || checkCondition(condition))
      .map(({ id, sequence, collectioncondition }) => {
        const open = checkCondition(collectioncondition) ? LingquStatus.CanGet : LingquStatus.NotGet;
        // What was claimed comes before the condition: such a pack is Got whatever `open` says.
        return { id, sequence, flag: dailyRewardList.includes(id) ? LingquStatus.Got : open };
      })
      .sort(bySequence);
    const prizes = dayPrizes(rowsWith(cm.daysrewards, 'activityid', activityID), day, leijiRewardList);
    this.leijiPrizeInfo = prizes.entries;
    this.curDayReward = prizes.next;
    this.sendNotif(761);
  }

  getLeiChongActId = (): number => this.leiChongActId;
  getLeichongDays = (): number => this.leichongDays;
  getLeichongLibaoInfo = (): PrizeEntry[] => this.leichongLibaoInfo;
  getLeijiPrizeInfo = (): PrizeEntry[] => this.leijiPrizeInfo;
  /** The prize that the player works for. */
  getCurDayReward = (): DayReward | null => this.curDayReward;
  showLeichongLibaoRedpoint = (): boolean => this.leichongLibaoInfo.some(isReady);
  showLeijiPrizeInfoRedpoint = (): boolean => this.leijiPrizeInfo.some(isReady);

  /**
   * Takes in the rows of all activities, where `getStoreLeichongGroup` keeps to the current one.
   */
  getDayRewardsGroup(): Record<number, readonly DayReward[]> {
    return Object.fromEntries(rowsBy(cm.daysrewards, 'showgroup'));
  }

  updateStoreLeijiData({ activityId, leiJiDay, reward }: Sent<339>): void {
    this.storeActId = activityId;
    this.storeDays = leiJiDay;
    this.storePrizes = dayPrizes(inOrder(cm.tehuileiji[activityId]), leiJiDay, reward).entries;
    this.sendNotif(833);
  }

  getStoreLeichongActId = (): number => this.storeActId;
  getStoreLeichongDays = (): number => this.storeDays;
  getStoreLeiJiInfo = (): PrizeEntry[] | null => this.storePrizes;
  showStoreLeiJiRedpoint = (): boolean => !!this.storePrizes?.some(isReady);

  getStoreLeichongGroup(): Record<number, readonly StorePrize[]> {
    const rows = cm.tehuileiji[this.storeActId];
    return rows ? Object.fromEntries(rowsBy(rows, 'showgroup')) : {};
  }

  updateMeiRiTeHuiInfo(special: Sent<271>): void {
    // A message without an activity id is dropped, and windows hear nothing of it.
    if (special.activityId) this.put(this.meiRiTeHuiInfo, special, 762);
  }

  /** Today's share of a pack for several days waits. */
  checkMeiRiTeHuiRedPoint(): boolean {
    // A message must have `qiRiHaoLi` set, and one of its entries needs count 0 and a row with
    // `refresh` 1 whose `show` condition holds. An entry for recharge 12 with count 0 and such a
    // row gives true; with count 1 it gives false.
    return present(Object.values(this.meiRiTeHuiInfo)).some(({ activityId, qiRiHaoLi, infoList }) => {
      if (!qiRiHaoLi) return false;
      const packs = rowsWith(cm.meiritehui, 'activityId', activityId);
      const open = packs.filter(({ refresh, show }) => refresh === 1 && checkCondition(show));
      return present(infoList).some(
        ({ rechargeId, count }) => count === 0 && open.some(({ recharge }) => recharge === rechargeId),
      );
    });
  }

  getMeiRiTehuiConfigByRechargeId(rechargeId: number): RowOf<'meiritehui'> | undefined {
    // Takes the first row with this recharge, whatever its activity, or undefined if there is
    // none.
    return rowsWith(cm.meiritehui, 'recharge', rechargeId)[0];
  }

  updateFreeRechargeServerData = (state: Sent<345>): void =>
    this.put(this.freeRechargeServerData, state, 796);
  getFreeRechargeServerData = (activityId: number) => this.freeRechargeServerData[activityId];

  getFreeRechargeConfig(activityId: number): Record<number, FreeRecharge> {
    return Object.fromEntries(
      rowsWith(cm.mianfeileichong, 'activityId', activityId).map((row) => [row.id, row]),
    );
  }

  cheeckFreeRechargeHintById(activityId: number, id: number): boolean {
    const state = this.freeRechargeServerData[activityId];
    const row = cm.mianfeileichong[id];
    // Reaching the amount exactly is enough: for `num` 100 a recharge of 100 counts. Before the
    // server's state has come, or once the id is in `reward`, the answer is false.
    return !!state && !!row && state.recharge >= row.num && !state.reward.includes(id);
  }

  cheeckFreeRechargeHint(activityId: number): boolean {
    const rows = rowsWith(cm.mianfeileichong, 'activityId', activityId);
    return rows.some(({ id }) => this.cheeckFreeRechargeHintById(activityId, id));
  }

  checkFreeRechargeIsShow(activityId: number): boolean {
    const state = this.freeRechargeServerData[activityId];
    const rows = rowsWith(cm.mianfeileichong, 'activityId', activityId);
    // Without a state yet the page is shown; after that it goes when each of its rows is claimed.
    return !state || rows.some(({ id }) => !state.reward.includes(id));
  }
}
