import type { RowOf } from '#config/tables';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { groupBy, inOrder, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { toNumber } from '#logic/text/joined';
import { serverDate } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { TaskModel } from '#net/models/TaskModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { type GoalBean, Reward, type Sent } from './ActivityData';
import { EventData } from './EventData';

type Surprise = Reply<typeof TaskModel, 33>;
type SurpriseRow = RowOf<'xianshijingxi'>;
type OnlineGift = RowOf<'onlineTime'>;

/** The right to name the server goes to the first recharger, then to a second one each month. */
const Naming = { FIRST: 180001, SECOND: 180002, firstDays: 15, window: 470, page: 2 } as const;
const WEEKEND_ONLINE = 30004;
/** The page has room for so many. */
export const BLESSING_GEARS = 5;
const Merged = { GOALS: 19833, DAYS: 19834 } as const;
/** The race for attack: its group, and the attribute that each career is measured by. */
const Race = { activity: 119, group: 2, attribute: { 1: 5, 2: 93, 3: 95 } as Record<number, number> };
const hasReady = (bean: GoalBean | null) => bean?.rewardState === Reward.READY;

/** Feasts: naming the server, goals of its opening, gifts for time online, blessings, wishes and limited surprises. */
export class FeastsData extends EventData {
  qufuNameInfo?: Sent<332>;
  kaifumubiaoInfo?: Sent<285>;
  kaifumubiaoHint = false;
  onlineTimeInfo: Record<number, Sent<150> | undefined> = {};
  /** When each of these came, by the clock of the engine. */
  private readonly onlineSince: Record<number, number | undefined> = {};
  private readonly onlineWaits: Record<number, (() => void) | undefined> = {};
  weekendMaster: Record<number, Sent<113> | undefined> = {};
  huiKuiHaoli: Record<number, Sent<225> | undefined> = {};
  xianshijingxiInfo: Record<number, Surprise | undefined> = {};
  /** Whether a group of a surprise's tasks has something to claim. */
  xianshijingxihint: Record<number, Record<number, boolean> | undefined> = {};

  UpdateQufuName = (state: Sent<332>): void => this.keep('qufuNameInfo', state, 823);

  getQuFuNameRechargeCount(): number {
    return this.qufuNameInfo?.rechargeProgress ?? 0;
  }

  checkQuFuNameRechargeCondition(amount: number | string): boolean {
    return this.getQuFuNameRechargeCount() >= toNumber(amount);
  }

  getQuFuNameCurConfig(): ActivityRow | undefined {
    const later = gd.serv.openDay - Naming.firstDays;
    const isFirst = later < 0 || serverDate().getDate() - later > 3;
    return cm.activitys[isFirst ? Naming.FIRST : Naming.SECOND];
  }

  quFuNameHint(row = this.getQuFuNameCurConfig()): boolean {
    const naming = cm.guanming[row?.id ?? 0];
    const canName = !!this.qufuNameInfo && !this.qufuNameInfo.required && isRunning(row);
    return (
      canName &&
      !!naming &&
      checkOpenLevel(Naming.window, Naming.page) &&
      this.checkQuFuNameRechargeCondition(naming.condition)
    );
  }

  updateKaiFuMuBiaoData(goals: Sent<285>): void {
    this.kaifumubiaoInfo = goals;
    this.checkKaiFuMuBiaoHint();
    this.sendNotif(778);
  }

  checkKaiFuMuBiaoHint(): void {
    const goals = this.kaifumubiaoInfo;
    this.kaifumubiaoHint = present(goals?.info).some(({ cfgId, roleCount, worldCount }) => {
      const row = cm.kaifumubiao[cfgId];
      return (
        !!row &&
        !goals?.reward.includes(cfgId) &&
        roleCount >= row.gerenCount &&
        worldCount >= row.quanfuCount
      );
    });
  }

  updateOnlineTime(online: Sent<150>): void {
    this.onlineTimeInfo[online.activityId] = online;
    this.onlineSince[online.activityId] = clock.now;
    this.sendNotif(570);
    this.awaitOnlineGift(online.activityId);
  }

  /** How long the player has been online for an activity: what the server has told, and the time since. */
  onlineSeconds(activityId: number): number {
    const told = this.onlineTimeInfo[activityId]?.onlineTime ?? 0;
    return told + Math.floor((clock.now - (this.onlineSince[activityId] ?? clock.now)) / 1000);
  }

  /** Windows and red dots hear of it when the next gift is reached. */
  private awaitOnlineGift(activityId: number): void {
    this.onlineWaits[activityId]?.();
    const online = this.onlineSeconds(activityId);
    const ahead = rowsWith(cm.onlineTime, 'actType', activityId).filter(({ times }) => times > online);
    if (ahead.length === 0) return;
    const next = Math.min(...ahead.map(({ times }) => times));
    const reached = (): void => {
      this.sendNotif(570);
      this.awaitOnlineGift(activityId);
    };
    this.onlineWaits[activityId] = clock.after((next - online) * 1000, reached, this);
  }

  /** A gift for time online can be claimed. */
  private hasOnlineGift(activityId: number, isIn: (gift: OnlineGift) => boolean = () => true): boolean {
    const online = this.onlineTimeInfo[activityId];
    return (
      !!online &&
      rowsWith(cm.onlineTime, 'actType', activityId).some(
        (gift) =>
          gift.times <= this.onlineSeconds(activityId) &&
          !online.rewardCfgIds.includes(gift.id) &&
          isIn(gift),
      )
    );
  }

  checkOnlineTimeHint({ id }: ActivityRow): boolean {
    return this.hasOnlineGift(id);
  }

  checkOnlineTimeRechargeHint({ id }: ActivityRow): boolean {
    return this.hasOnlineGift(id, ({ extraCondition }) => checkCondition(extraCondition));
  }

  updateWeekendMaster(gifts: Sent<113>): void {
    this.weekendMaster[gifts.activityId] = gifts;
  }

  checkZhouMoDaLiHint(row: ActivityRow | undefined): boolean {
    if (!row || gd.activity.beansOf(row.id).length === 0) return false;
    return gd.activity.checkKaoshanglingHint(row) || this.hasOnlineGift(WEEKEND_ONLINE);
  }

  /** The day of an activity since it began on the server. */
  getDay(activityId: number): number {
    const { timeType = 0, startTime = 0 } = cm.activitys[activityId] ?? {};
    const day = { 1: gd.serv.openDay, 2: gd.serv.hefuDay }[timeType] ?? 1;
    return day - startTime + 1;
  }

  CheckHeFuHint(): boolean {
    if (gd.activity.checkXsjxHint(Merged.GOALS)) return true;
    const today = this.getDay(Merged.DAYS);
    const goal = cm.activitygoals[Merged.DAYS]?.find((row) => row.goal === today);
    return !!goal && hasReady(gd.activity.getActivityBean(Merged.DAYS, goal.goal, goal.type));
  }

  updateHuiKuiHaoLiData = (state: Sent<225>): void => this.put(this.huiKuiHaoli, state, 677);

  /** A gear of the blessings is reached and not claimed. */
  checkHuiKuiHaoLiRed(activityId: number): boolean {
    const state = this.huiKuiHaoli[activityId];
    if (!state) return false;
    const gears = groupBy(rowsWith(cm.activityBenediction, 'activityId', activityId), ({ gear }) => gear);
    // Of each gear one row is claimed.
    const isLeft = (rows: readonly { id: number; condition: string }[]): boolean =>
      rows.some(({ condition }) => checkCondition(condition)) &&
      !rows.some(({ id }) => state.rewardList.includes(id));
    const shown = [...gears].sort(([a], [b]) => a - b).slice(0, BLESSING_GEARS);
    return shown.some(([gear, rows]) => state.progress >= gear && isLeft(rows));
  }

  // Limited surprises: groups of tasks.

  updateXianshijingxiInfo(surprise: Surprise): void {
    this.xianshijingxiInfo[surprise.activityId] = surprise;
    this.setXianShiJingXiRedPoint(surprise);
    this.sendNotif(779);
  }

  private setXianShiJingXiRedPoint({ activityId, beanList }: Surprise): void {
    const tasks = present(beanList).filter(({ taskId }) => cm.xianshijingxi[taskId]);
    const hints = (this.xianshijingxihint[activityId] ??= {});
    for (const [group, ofGroup] of groupBy(tasks, ({ taskId }) => cm.xianshijingxi[taskId]?.showgroup ?? 0)) {
      hints[group] = ofGroup.some(({ state }) => state === TaskState.Finish);
    }
  }

  getTaskStatusById(activityId: number, taskId: number) {
    return present(this.xianshijingxiInfo[activityId]?.beanList).find((task) => task.taskId === taskId);
  }

  /** The tasks of a running surprise by group. */
  getXianShiJingXiCfgs(activityId: number): Record<number, readonly SurpriseRow[]> | undefined {
    if (!isRunning(activityId)) return undefined;
    const rows = rowsWith(cm.xianshijingxi, 'activityId', activityId);
    return Object.fromEntries(groupBy(rows, ({ showgroup }) => showgroup));
  }

  getXianShiJingXiTabRedPoint(activityId: number): boolean {
    return isRunning(activityId) && Object.values(this.xianshijingxihint[activityId] ?? {}).includes(true);
  }

  /** The player's attack has changed: the server is asked for the race when that reaches a goal. */
  updateGongJiAlthletic(): void {
    if (!isRunning(Race.activity)) return;
    const attack = gd.player.attribute[Race.attribute[gd.player.career] ?? 0] ?? 0;
    const isReached = inOrder(cm.activitygoals[Race.activity]).some(({ goal, type }) => {
      const bean = gd.activity.getActivityBean(Race.activity, goal, type);
      return bean?.rewardState === Reward.AHEAD && attack >= bean.goal;
    });
    if (isReached) ActivityModel.ins().send3(Race.group);
  }
}
