/*
 * Works out which recharge rewards are open, claimable or claimed, for pages and red dots. The
 * packs and day prizes of recharges and store purchases, and the million-money states, are built
 * when their message arrives; their getters and dots then only read those lists, so a condition
 * that changes later shows after the next message. The other events keep the server's state and
 * compare it with the config tables on each call. Before the first message most hints are false.
 */
import type { RowOf } from '#config/tables';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { LingquStatus } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';
import { bySequence, dayPrizes, isReady, type PrizeEntry } from './prizes';

type DayReward = RowOf<'daysrewards'>;
type StorePrize = RowOf<'tehuileiji'>[number];
type FreeRecharge = RowOf<'mianfeileichong'>;

type Challenge = RowOf<'payChallenge'>[number];

/** A day of the million-money event. */
const Million = { OPEN: 1, CLAIMED: 2, REACHED: 3 } as const;
/** Activities that give recharges back, and their group. */
const FEEDBACK = { group: 68, ids: [17001, 17002, 17004, 17005, 17006, 17007, 17008] };

/**
 * Hundredths become whole units, without rounding: 1250 gives 12.5. checkSBKuangHuanHint compares
 * the undivided total instead, so the two kinds of table amounts are on different scales.
 */
const yuanToday = (): number => gd.recharge.dayTotalRecharge / 100;

/** What amounts and days of recharges bring. */
export class RechargedData extends EventData {
  // Days with a recharge: packs of the day, and prizes for their number.
  private leiChongActId = -1;
  private leichongDays = 0;
  private leichongLibaoInfo: PrizeEntry[] = [];
  private leijiPrizeInfo: PrizeEntry[] = [];
  private curDayReward: DayReward | null = null;

  // The same for purchases in the store's discounts.
  private storeActId = -1;
  private storeDays = -1;
  /**
   * Null until the first message, which tells "not known yet" apart from an empty list of prizes.
   */
  private storePrizes: PrizeEntry[] | null = null;
  freeRechargeServerData: Record<number, Sent<345> | undefined> = {};

  updateLeichongLibaoInfo({ activityID, dailyRewardList, leijiRewardList, day }: Sent<282>): void {
    this.leiChongActId = activityID;
    this.leichongDays = day;
    // A claimed pack stays listed even if its condition no longer holds; an unclaimed one needs
    // the condition.
    this.leichongLibaoInfo = rowsWith(cm.dailypaynew, 'activityid', activityID)
      .filter(({ id, condition }) => dailyRewardList.includes(id) || checkCondition(condition))
      .map(({ id, sequence, collectioncondition }) => {
        // This is the state of an unclaimed pack. A claim overrides it in the next line, whatever
        // the collecting condition says.
        const open = checkCondition(collectioncondition) ? LingquStatus.CanGet : LingquStatus.NotGet;
        return { id, sequence, flag: dailyRewardList.includes(id) ? LingquStatus.Got : open };
      })
      .sort(bySequence);
    // One call yields both the list of prizes and the next one to work for, so the two fields
    // always belong to the same message.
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

  getDayRewardsGroup(): Record<number, readonly DayReward[]> {
    return Object.fromEntries(rowsBy(cm.daysrewards, 'showgroup'));
  }

  updateStoreLeijiData({ activityId, leiJiDay, reward }: Sent<339>): void {
    this.storeActId = activityId;
    this.storeDays = leiJiDay;
    // Only the entries are used here; the next prize is not kept for the store.
    this.storePrizes = dayPrizes(inOrder(cm.tehuileiji[activityId]), leiJiDay, reward).entries;
    this.sendNotif(833);
  }

  getStoreLeichongActId = (): number => this.storeActId;
  getStoreLeichongDays = (): number => this.storeDays;
  getStoreLeiJiInfo = (): PrizeEntry[] | null => this.storePrizes;
  showStoreLeiJiRedpoint = (): boolean => !!this.storePrizes?.some(isReady);

  /**
   * Groups the rows of the activity last reported, so updateStoreLeijiData has to run first; until
   * then the result is empty.
   */
  getStoreLeichongGroup(): Record<number, readonly StorePrize[]> {
    const rows = cm.tehuileiji[this.storeActId];
    return rows ? Object.fromEntries(rowsBy(rows, 'showgroup')) : {};
  }

  updateFreeRechargeServerData = (state: Sent<345>): void =>
    this.put(this.freeRechargeServerData, state, 796);
  getFreeRechargeServerData = (activityId: number) => this.freeRechargeServerData[activityId];

  getFreeRechargeConfig(activityId: number): Record<number, FreeRecharge> {
    return Object.fromEntries(
      rowsWith(cm.mianfeileichong, 'activityId', activityId).map((row) => [row.id, row]),
    );
  }

  /**
   * The row is looked up by id alone and its activity isn't compared, so the caller must pass an
   * id that belongs to activityId. Reaching num exactly is enough.
   */
  cheeckFreeRechargeHintById(activityId: number, id: number): boolean {
    const state = this.freeRechargeServerData[activityId];
    const row = cm.mianfeileichong[id];
    return !!state && !!row && state.recharge >= row.num && !state.reward.includes(id);
  }

  cheeckFreeRechargeHint(activityId: number): boolean {
    const rows = rowsWith(cm.mianfeileichong, 'activityId', activityId);
    return rows.some(({ id }) => this.cheeckFreeRechargeHintById(activityId, id));
  }

  /**
   * Shown while the state is unknown, then until each of the activity's rows is claimed. With a
   * state but no rows it is hidden.
   */
  checkFreeRechargeIsShow(activityId: number): boolean {
    const state = this.freeRechargeServerData[activityId];
    const rows = rowsWith(cm.mianfeileichong, 'activityId', activityId);
    return !state || rows.some(({ id }) => !state.reward.includes(id));
  }
  millionMoneyData?: Sent<241>;
  /**
   * Holds one activity at a time, since each message replaces the whole record.
   */
  millionTaskStatusArr: Record<number, Record<number, number> | undefined> = {};
  RechargeDoubleInfo: Record<number, Sent<85> | undefined> = {};
  /** Tiers of the siege carnival claimed today. */
  sbkuanghuan = 0;
  /** Single recharges by activity and entry. */
  oneRechargeInfor: Record<number, Record<number, { CanReward: number }> | undefined> = {};
  zanZhuTiaoZhanInfo: Sent<200> | null = null;
  zhuanshubossData?: Sent<326>;

  updateMillionMoney(reply: Sent<241>): void {
    const { activityId, bean, alreadyRewardList } = reply;
    // Days are matched by day2. If a day asks for 100, a value of 80 leaves it OPEN and 120 makes
    // it REACHED, or CLAIMED once day2 is in the claimed list. The claim is looked at only after
    // the amount.
    const statusOf = ({ day2, money }: { day2: number; money: number }) => {
      const isReached = present(bean).some(({ key, value }) => key === day2 && value >= money);
      if (!isReached) return Million.OPEN;
      return alreadyRewardList.includes(day2) ? Million.CLAIMED : Million.REACHED;
    };
    // The table is nested two levels deep below the activity, so the rows are flattened first.
    // States are then keyed by the row's id, not by day2.
    const days = inOrder(cm.activityMillion[activityId]).flatMap(inOrder);
    this.millionTaskStatusArr = {
      [activityId]: Object.fromEntries(days.map((row) => [row.id, statusOf(row)])),
    };
    // Comes last so that the states are already rebuilt when 716 is announced.
    this.keep('millionMoneyData', reply, 716);
  }

  /** How many days can be claimed. */
  checkMillionHint(activityId: number): number {
    // The activity id is part of the key, so asking for one activity doesn't stand in for another.
    // Until updateMillionMoney has handled the answer, the count is 0.
    this.askOnce(`million ${activityId}`, () => ActivityModel.ins().send239(activityId));
    const states = Object.values(this.millionTaskStatusArr[activityId] ?? {});
    return states.filter((state) => state === Million.REACHED).length;
  }

  updateRechargeDoubleInfo(info: Sent<85>): void {
    // Clears activities that have ended before the new one is stored. Object.keys gives a list of
    // its own, so deleting inside the loop skips no entry.
    for (const id of Object.keys(this.RechargeDoubleInfo).map(Number)) {
      if (isRunning(id)) continue;
      delete this.RechargeDoubleInfo[id];
      // The dot goes along with the data, or its last value would stay in the group after the
      // activity ended.
      delete gd.activityDots.activity_groups[cm.activitys[id]?.group ?? 0]?.[id];
    }
    this.RechargeDoubleInfo[info.activityId] = info;
    this.recheck(info.activityId);
    this.sendNotif(146);
  }

  updateSBKuangHuan = (claimed: Sent<205>): void => this.keep('sbkuanghuan', claimed, 647);

  /** Today's recharge reaches a tier above those claimed. */
  checkSBKuangHuanHint(activityId: number): boolean {
    // sbkuanghuan counts claimed tiers while place starts at 0, so place 1 is the second tier.
    // With tiers 100, 200 and 300, a total of 250 and one claim, the second tier gives true; after
    // two claims the third isn't reached and the result is false.
    return numbers(cm.activitys[activityId]?.param).some(
      (amount, place) => gd.recharge.dayTotalRecharge >= amount && this.sbkuanghuan <= place,
    );
  }

  updateOneRecharge({ activityId, infoList }: Sent<123>): void {
    // Replaces the activity's entries as a whole, so one that the message leaves out is gone.
    this.oneRechargeInfor[activityId] = Object.fromEntries(present(infoList).map((one) => [one.id, one]));
    this.sendNotif(523);
  }

  checkOneRechargeHint(): boolean {
    const lists = present(Object.values(this.oneRechargeInfor));
    return lists.some((list) => Object.values(list).some(({ CanReward }) => CanReward === 1));
  }

  updateZanZhuTiaoZhan = (state: Sent<200>): void => this.keep('zanZhuTiaoZhanInfo', state, 633);

  /** The challenges that a character of a rebirth level sees: those claimed, and those for other amounts. */
  GetZanZhuTiaoZHanConfig(activityId: number, rebirthLevel: number): Challenge[] {
    const rows = inOrder(cm.payChallenge[activityId]);
    // Claimed challenges are kept whatever the level or condition is now. Before the first message
    // there are none.
    const claimed = rows.filter(({ id }) => this.zanZhuTiaoZhanInfo?.rewardDrawList.includes(id));
    // Rows for different levels may share an amount. Leaving out amounts already claimed keeps a
    // second row for the same amount from appearing after a rebirth.
    const taken = new Set(claimed.map(({ rechargeGoal }) => rechargeGoal));
    // zhuan1 is included and zhuan2 is not: 3 and 5 admit levels 3 and 4. A zhuan2 of 0 sets no
    // upper limit.
    const others = rows.filter(
      ({ condition, rechargeGoal, zhuan1, zhuan2 }) =>
        !taken.has(rechargeGoal) &&
        rebirthLevel >= zhuan1 &&
        (!zhuan2 || rebirthLevel < zhuan2) &&
        checkCondition(condition),
    );
    // The sort is stable, so with equal style the claimed challenge stands before the others.
    return [...claimed, ...others].sort((a, b) => a.style - b.style);
  }

  /**
   * Looks only at challenges visible at the current rebirth level, and stays false until the
   * server has told which were drawn.
   */
  checkZanZhuHint({ id: activityId }: ActivityRow): boolean {
    const drawn = this.zanZhuTiaoZhanInfo?.rewardDrawList;
    return (
      !!drawn &&
      this.GetZanZhuTiaoZHanConfig(activityId, gd.zhuansheng.lv).some(
        ({ id, rechargeGoal }) => !drawn.includes(id) && yuanToday() >= rechargeGoal,
      )
    );
  }

  updateZhuanShuBossChargeBossInfo = (state: Sent<326>): void => this.keep('zhuanshubossData', state, 816);

  getZhuanShuBossConfig(activityId: number, id: number): RowOf<'zhuanshu_boss'>[number] | undefined {
    return inOrder(cm.zhuanshu_boss[activityId]).find((row) => row.id === id);
  }

  checkZhuanShuBossHint(): boolean {
    const state = this.zhuanshubossData;
    // Only bosses named in the server's filterList count. An id missing from the activity's table
    // is passed over, and a recharge equal to the goal is enough.
    return !!state?.filterList.some((id) => {
      const boss = this.getZhuanShuBossConfig(state.activityId, id);
      return !!boss && !state.rewardDrawList.includes(id) && state.recharge >= boss.rechargeGoal;
    });
  }

  lcRechargeRewardHint(): boolean {
    return gd.recharge.checkDayPayState();
  }

  showLeiChongHuiKuiRedPoint(): boolean {
    // Reads dots that were set elsewhere and checks no activity itself, so the answer is only as
    // recent as the last check of those dots.
    return FEEDBACK.ids.some((id) => gd.activityDots.activity_groups[FEEDBACK.group]?.[id] === 1);
  }
}
