/*
 * Holds what server messages report about rankings and event counters, and sends a numbered
 * notification after each change so that views can read the new value. Rankings lie two levels
 * deep, by group and then activity; most counters are flat records by activity, filled through
 * note. The two hints, for boss points and gold farming, compare the stored messages with config
 * tables when asked and change nothing.
 */
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import type { Long } from '#platform/Long';
import { cm } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type Ranking = NonNullable<Sent<5>['rankInfoBeanList'][number]>;
type Farming = Sent<320>;

/** Races between players, and what an event has counted for this one. */
export class RacesData extends EventData {
  /** Rankings, and the player's own values in them, by group and activity. */
  activityranks: Record<number, Record<number, Ranking | undefined> | undefined> = {};
  /**
   * Has two writers: updateActivityRanks sets values for several activities of a group at once,
   * updataRankData for a single one.
   */
  activityRankMyData: Record<number, Record<number, number> | undefined> = {};

  // What the player has spent, reached or done, by activity.
  yuanbaoNum: Record<number, number> = {};
  loginDays: Record<number, number> = {};
  dailyRebateDays: Record<number, number> = {};
  hefuBossJf: Record<number, number> = {};
  finalReward: Record<number, number> = {};
  suitPowers: Record<number, Long> = {};
  ShenBingPowers: Record<number, Long> = {};
  bossKills: Record<number, number> = {};
  unlimitReward: Record<number, number> = {};
  burden: Record<number, number> = {};
  BossJiFen: Record<number, Sent<84> | undefined> = {};
  weeklyChargeNum = 0;
  /** The guild that holds the castle. */
  sbkUnionInfo?: Sent<41>;
  daJinInfo?: Farming;

  updateActivityRanks(message: Sent<5>): void {
    const { groupId, selfData } = message;
    const rankings = present(message.rankInfoBeanList);
    const ids = rankings.map(({ activityId }) => activityId);
    // Races of a group may be told one by one.
    const meant = ids.length > 0 ? ids : rowsWith(cm.activitys, 'group', groupId).map(({ id }) => id);
    // Merges into what is known of the group. If 11 and 12 are held and a message brings only 12,
    // the ranking of 11 stays; a fresh record would lose it.
    const known = (this.activityranks[groupId] ??= {});
    for (const one of rankings) known[one.activityId] = one;
    const own = (this.activityRankMyData[groupId] ??= {});
    // The message has one own value, which goes to each activity it names, or to all the group's
    // activities in the table when it names none.
    for (const id of meant) own[id] = selfData;
    this.sendNotif(138, message);
  }

  /** The player's own value has changed. */
  updataRankData({ activityId, param }: Sent<28>): void {
    const group = cm.activitys[activityId]?.group;
    // An activity without a group in the table is not recorded, but the notification below still
    // goes out.
    if (group) (this.activityRankMyData[group] ??= {})[activityId] = param;
    this.sendNotif(148);
  }

  updateWeeklyChargeNum = (amount: number): void => this.keep('weeklyChargeNum', amount, 140);
  setSbkUnionInfo = (guild: Sent<41>): void => this.keep('sbkUnionInfo', guild, 135);

  /**
   * Writes before it notifies, so a listener finds the new value. The notification carries no
   * activity id, and its number may be shared: 138 stands for spending as well as both kinds of
   * powers, so listeners have to read the records again.
   */
  private note<T>(values: Record<number, T>, activityId: number, value: T, notification: number): void {
    values[activityId] = value;
    this.sendNotif(notification);
  }

  updateCostYuanbao = (of: Sent<18>): void => this.note(this.yuanbaoNum, of.activityId, of.yuanbaoNum, 138);
  updateLogindays = (of: Sent<19>): void => this.note(this.loginDays, of.activityId, of.day, 139);
  updateHefuBossJf = (of: Sent<20>): void => this.note(this.hefuBossJf, of.activityId, of.jiFen, 135);
  updateActivityFinalReward = (of: Sent<8>): void =>
    this.note(this.finalReward, of.activityId, of.state, 143);
  /**
   * Powers stay Long as they arrive; convert them before using number arithmetic.
   */
  updateSuitPowers = (of: Sent<82>): void => this.note(this.suitPowers, of.activityId, of.power, 138);
  updateShenBingPowers = (of: Sent<83>): void => this.note(this.ShenBingPowers, of.activityId, of.power, 138);
  updateBossKill = (of: Sent<21>): void => this.note(this.bossKills, of.activityId, of.count, 135);
  updateUnlimitReward = (of: Sent<93>): void => this.note(this.unlimitReward, of.activityId, of.count, 145);
  updateBurden = (of: Sent<99>): void => this.note(this.burden, of.activityId, of.count, 135);
  /**
   * Keeps the whole message, since updatebosspaihang needs both the points and the list of claimed
   * rewards.
   */
  updateBossJiFen = (points: Sent<84>): void => this.put(this.BossJiFen, points, 676);

  /**
   * Unlike note, this passes the message on with the notification.
   */
  updateDailyRebateDay(reached: Sent<13>): void {
    this.dailyRebateDays[reached.activityId] = reached.day;
    this.sendNotif(149, reached);
  }

  /** A reward for boss points can be claimed. */
  updatebosspaihang(activityId: number): boolean {
    // Only reads, and gives false until points have arrived. Meeting the mark exactly is enough:
    // 100 points reach an integrate of 100, unless that row's id is already in the claimed list.
    const points = this.BossJiFen[activityId];
    return rowsWith(cm.bossjifen, 'activityID', activityId).some(
      ({ id, integrate }) => !!points && points.jiFen >= integrate && !points.alreadyRewardList.includes(id),
    );
  }

  updateDaJinInfo = (farming: Farming): void => this.keep('daJinInfo', farming, 808);

  /** Points of gold farming can be exchanged today. */
  getDaJinHint(): boolean {
    // The row comes from the configId in the message, so the limit and the cost change with it.
    const level = cm.dajin[this.daJinInfo?.configId ?? 0];
    // With time 3 and cost 50, a count of 2 and 50 points give true; a count of 3 gives false
    // however many points are left.
    return (
      !!this.daJinInfo && !!level && this.daJinInfo.count < level.time && this.daJinInfo.point >= level.cost
    );
  }
  /** Tokens spent, by activity. */
  lingFuCountDic: Record<number, number> = {};

  updateLingfuCount(spent: Sent<250>): void {
    this.lingFuCountDic[spent.activityId] = spent.count;
    this.sendNotif(725, spent);
  }

  /**
   * An activity that the server has not mentioned counts as 0.
   */
  getLingFuCount(activityId: number): number {
    return this.lingFuCountDic[activityId] ?? 0;
  }
}
