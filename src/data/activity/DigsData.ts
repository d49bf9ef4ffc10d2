import { isOpen } from '#logic/activities/running';
import { callsForPay } from '#logic/items/costs';
import { byKey } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { GOAL_012, goalState, READY_FIRST } from '../shapes/goals';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

const HUNT_BUTTON = 100031;
const ball = GOAL_012;
const box = READY_FIRST;

/** What digs and treasure hunts give besides their finds: free digs, rewards for their number, dragon balls. */
export class DigsData extends EventData {
  /** Digs made; and when each kind of dig was last free, in server seconds. */
  newWabaoInfo: Record<number, number | undefined> = {};
  newWabaoFreeTimeInfo: Record<number, Record<number, number> | undefined> = {};
  private readonly freeWaits: Record<number, (() => void) | undefined> = {};
  wabaoLogInfo: Record<number, Sent<273>['logs'] | undefined> = {};
  dailyWaBaoHintList: Record<number, boolean> = {};
  zhongYuanXunbaoRed = false;
  /** Claimed rewards for a number of hunts. */
  huntPointRewardMessage: Record<number, Sent<210> | undefined> = {};
  /** Claimed dragon balls: activity and number of hunts joined by "#". */
  LongZhuRewards: Sent<166> = [];
  // Hunts made, as different events count them.
  xunbaoTimes: Record<number, number> = {};
  xunbaoSum: Record<number, number> = {};
  xunbaoCount = 0;

  updateNewWaBaoInfo({ activityId, count, lastFreeTimeBeanList }: Sent<341>): void {
    this.newWabaoInfo[activityId] = count;
    this.newWabaoFreeTimeInfo[activityId] = byKey(lastFreeTimeBeanList);
    this.sendNotif(834);
    this.freeWaits[activityId]?.();
    const wait = this.getLastFreeWaBao(activityId, cm.wabao[activityId]?.[0]?.id ?? 0);
    // The next dig is free without any message: red dots hear of it.
    const tell = () => this.sendNotif(834);
    this.freeWaits[activityId] = wait > 0 ? clock.after(wait * 1000, tell, this) : undefined;
  }

  updateWaBaoLogInfo({ activityId, logs }: Sent<273>): void {
    this.wabaoLogInfo[activityId] = logs;
    this.sendNotif(766);
  }

  /** Seconds since the last free dig; nothing before the server has told. */
  private sinceFree(activityId: number, id: number): number | undefined {
    const times = this.newWabaoFreeTimeInfo[activityId];
    return times && Math.ceil(serverNow() / 1000) - (times[id] ?? 0);
  }

  /** A dig costs nothing now: the first row says how often that is so. */
  checkCanFreeWabao(activityId: number, id: number): boolean {
    const freeTime = cm.wabao[activityId]?.[0]?.freeTime ?? 0;
    return freeTime > 0 && (this.sinceFree(activityId, id) ?? freeTime) >= freeTime;
  }

  /** Seconds until the next free dig. */
  getLastFreeWaBao(activityId: number, id: number): number {
    const since = this.sinceFree(activityId, id);
    return since === undefined ? 0 : (cm.wabao[activityId]?.[0]?.freeTime ?? 0) - since;
  }

  checkXunBaoHint(activityId: number): boolean {
    const rows = cm.wabao[activityId] ?? [];
    return this.checkCanFreeWabao(activityId, rows[0]?.id ?? 0) || rows.some(({ cost }) => callsForPay(cost));
  }

  checkNewWaBaoHint(activityId: number): boolean {
    if (!isOpen(activityId)) return false;
    const rows = cm.wabao[activityId];
    if (!rows) return this.lacks('wabao', activityId);
    return callsForPay(rows[1]?.cost) || this.checkCanFreeWabao(activityId, rows[0]?.id ?? 0);
  }

  private lacks(table: string, activityId: number): false {
    const tell = () => console.error(`${table}配置表种无actId=${activityId}的配置`);
    this.askOnce(`${table} ${activityId}`, tell);
    return false;
  }

  /** A single hunt can be paid, or a number of hunts has earned a reward. */
  checkDailyWaBaoHint(activityId: number): boolean {
    const hint = isOpen(activityId) && this.canHunt(activityId);
    this.dailyWaBaoHintList[activityId] = hint;
    return hint;
  }

  private canHunt(activityId: number): boolean {
    const rows = cm.fortreasureCost[activityId];
    if (!rows) return this.lacks('fortreasureCost', activityId);
    return callsForPay(rows[0]?.cost) || this.checkXunBaoHintPoint(activityId);
  }

  checkZhongYuanXunBaoRed(activityId: number): boolean {
    const { zhongYuanXunBaoCount } = gd.huntCounts;
    const { xunbaoRecycleFlag } = gd.huntStorage;
    this.zhongYuanXunbaoRed =
      callsForPay(cm.fortreasureCost[activityId]?.[1]?.cost) ||
      this.hasHuntReward(activityId, zhongYuanXunBaoCount) ||
      xunbaoRecycleFlag;
    return this.zhongYuanXunbaoRed;
  }

  updateHuntPointRewardMessage(claimed: Sent<210>): void {
    this.put(this.huntPointRewardMessage, claimed, 674);
    gd.angler.sendNotif(199, HUNT_BUTTON);
  }

  /** A number of hunts has earned a reward that is not claimed. */
  private hasHuntReward(activityId: number, hunts: number): boolean {
    const claimed = this.huntPointRewardMessage[activityId]?.rewardList;
    return (
      !!claimed &&
      rowsWith(cm.countTreasure, 'activityId', activityId).some(
        ({ id, count }) => count <= hunts && !claimed.includes(id),
      )
    );
  }

  checkXunBaoHintPoint(activityId: number): boolean {
    return this.hasHuntReward(activityId, gd.huntCounts.activityXunBaoCountList[activityId] ?? 0);
  }

  /** The same for the hunt that a page names. */
  checkLuckyChoujiang(activityId: number): boolean {
    const hunt = numberAt(cm.activitys[activityId]?.param, 0);
    return this.hasHuntReward(hunt, gd.huntCounts.mibaoNewCount[hunt] ?? 0);
  }

  updateLongZhuInfo = (claimed: Sent<166>): void => this.keep('LongZhuRewards', claimed, 589);

  private ballState(activityId: number, num: number, hunts = 0) {
    return goalState(hunts >= num, this.LongZhuRewards.includes(`${activityId}#${num}`));
  }

  getLongHuntCount(activityId: number): number {
    return gd.huntCounts.longzhuData[activityId] ?? 0;
  }

  /** Whether a dragon ball is locked (0), can be claimed (1) or is claimed (2). */
  isLongZhuReward(activityId: number, num: number): number {
    return ball[this.ballState(activityId, num, gd.huntCounts.longzhuData[activityId])];
  }

  /** Whether a box of the mystery dig can be claimed (0), is ahead (1) or claimed (2). */
  getBoxState(activityId: number, num: number): number {
    return box[this.ballState(activityId, num, gd.xunbao.activityCount[activityId])];
  }

  checkLzHunt(activityId: number): boolean {
    const balls = cm.activityLongZhu[activityId] ?? [];
    return balls.some(({ num }) => this.isLongZhuReward(activityId, num) === ball.ready);
  }

  checkShenMiWaBaoHint(): boolean {
    const activityId = gd.map.checkInShenMiWaBaoMap();
    const boxes = cm.activityLongZhu[activityId] ?? [];
    return boxes.some(({ num }) => this.getBoxState(activityId, num) === box.ready);
  }

  /** The dragon ball that comes next, and the hunts left to it. */
  getChoicePreset(activityId: number): { num: number; re: number } | null {
    const hunts = this.getLongHuntCount(activityId);
    const ahead = (cm.activityLongZhu[activityId] ?? []).map(({ num }) => ({ num, re: num - hunts }));
    return ahead.filter(({ re }) => re > 0).sort((a, b) => a.re - b.re)[0] ?? null;
  }

  updateHuntGiftNum(hunts: Sent<17>): void {
    this.xunbaoTimes[hunts.activityId] = hunts.num;
    this.sendNotif(150, hunts);
  }

  updateXunbaoCount = (count: Sent<117>): void => this.keep('xunbaoCount', count, 516);
  updateLuckTreasure(_message?: unknown): void {}
}
