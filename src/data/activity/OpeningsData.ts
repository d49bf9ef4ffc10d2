import { buttonOf, checkShow } from '#logic/activities/buttonRules';
import { ELSEWHERE } from '#logic/activities/elsewhere';
import { type ActivityRow, isOpen } from '#logic/activities/running';
import { present } from '#logic/lists';
import { rowsBy, rowsWith } from '#logic/rows';
import { DAY_SECONDS, serverNow } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd, ncm } from '#registry';
import { Notif } from '../Notif';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type PushedWindow = NonNullable<Sent<37>[number]>;
type RoleWindow = NonNullable<Sent<329>[number]>;

const GIFT_PACKS = 27;
const INVESTMENT = 501;
const INVESTMENTS = 23;
const SURPRISE = 550;
const CUTTING_RING = 461001;
const MERGED_REVELRY = 28;

const nowSeconds = (): number => serverNow() / 1000;

/** When the server opens activities for this server or this character, and which are open. */
export class OpeningsData extends EventData {
  /** Times that the server has given to activities, by activity. */
  conditionActivityExt: Record<number, PushedWindow | undefined> = {};
  /** The surprise named among them. */
  xianShiJingxiId?: number | undefined;
  /** Times that are this character's own. */
  roleActivityArr: RoleWindow[] = [];
  /** The server seconds at which activities end. */
  actTimeDic: Record<number, number> = {};
  activityOpenCount: Record<number, number> = {};
  /** Gift packs by activity: those still to be had are not 0. */
  GiftPackInfo: Record<number, Record<number, number> | undefined> = {};
  /** 1: the player was told today that merged servers sell red equipment. */
  mergeRedEquipShow = 0;

  get conditionActivity(): PushedWindow[] {
    return present(Object.values(this.conditionActivityExt));
  }

  /** The activities by type, in the table's order. */
  get actDicByType(): Record<number, readonly ActivityRow[]> {
    return Object.fromEntries(rowsBy(cm.activitys, 'activityType'));
  }

  updateConditionActivity(windows: Sent<37>): void {
    this.xianShiJingxiId = undefined;
    this.changeActivityConfig(windows);
    for (const { activityId } of present(windows)) {
      const row = cm.activitys[activityId];
      if (row?.showType !== SURPRISE) continue;
      this.xianShiJingxiId = activityId;
      ActivityModel.ins().send3(row.group);
    }
    this.sendNotif(Notif.ACTIVITY_TIMES);
  }

  changeActivityConfig(windows: Sent<15>): void {
    for (const window of present(windows)) this.conditionActivityExt[window.activityId] = window;
  }

  updateActOverTime({ activityId, time }: Sent<234>): void {
    this.actTimeDic[activityId] = time;
    this.sendNotif(703);
  }

  updateRoleActivityInfo(windows: Sent<329>): void {
    this.roleActivityArr = present(windows);
    const open = this.roleActivityArr.filter(({ activityId }) => this.isOpenRoleActivity(activityId));
    const groups = new Set(open.map(({ activityId }) => cm.activitys[activityId]?.group));
    for (const group of groups) if (group) ActivityModel.ins().send3(group);
    this.sendNotif(818);
  }

  UpdateActivityOpenCount({ bean }: Sent<333>): void {
    for (const { key, value } of present(bean)) this.activityOpenCount[key] = value;
    this.sendNotif(135);
  }

  GetActivityOpenCount(key: number): number {
    return this.activityOpenCount[key] ?? 0;
  }

  checkConditionActivityOpen(activityId: number): boolean {
    if (activityId === CUTTING_RING) return true;
    const window = this.conditionActivityExt[activityId];
    return !!window && window.beginTime <= nowSeconds() && window.endTime > nowSeconds();
  }

  /** The activity of a chain that sells something now; each leads to the next when it is bought out. */
  getCurConditionActivityData(activityId: number): number | null {
    const passed = new Set<number>();
    for (let id = activityId; cm.activitys[id] && !passed.has(id); id = cm.activitys[id]?.nextAct ?? 0) {
      if (!this.checkConditionActivityOpen(id)) return null;
      if (!gd.recharge.checkActivityHasBuyAll(id)) return id;
      passed.add(id);
    }
    return null;
  }

  isOpenRoleActivity(activityId: number): boolean {
    return this.roleActivityArr.some(
      (window) =>
        window.activityId === activityId && window.open <= nowSeconds() && window.end > nowSeconds(),
    );
  }

  getRoleActivityData(activityId: number): RoleWindow | null {
    return this.roleActivityArr.find((window) => window.activityId === activityId) ?? null;
  }

  /** The day of an activity whose time is this character's own; 0 without one. */
  getRoleActivityOpenDay(activityId: number): number {
    const window = this.getRoleActivityData(activityId);
    return window ? Math.ceil((nowSeconds() - window.open) / DAY_SECONDS) : 0;
  }

  checkGiftPack({ id }: ActivityRow): boolean {
    const packs = this.GiftPackInfo[id];
    return !!packs && (Object.keys(packs).length === 0 || Object.values(packs).some(Boolean));
  }

  /** Whether an activity is open and has something left. */
  checkOneActivityOpen(row: ActivityRow): boolean {
    if (!isOpen(row)) return false;
    if (row.showType === GIFT_PACKS) return this.checkGiftPack(row);
    return row.showType !== INVESTMENT || !gd.activity.checkFinshTouzi(row.id, INVESTMENTS);
  }

  checkActivityGroupOpen(group: number): boolean {
    return rowsWith(cm.activitys, 'group', group).some((row) => this.checkOneActivityOpen(row));
  }

  /** The same for what the hubs show. */
  checkActivityPopOpen(group: number): boolean {
    return rowsWith(cm.activitys, 'group', group).some(
      (row) => !ELSEWHERE.includes(row.showType) && this.checkOneActivityOpen(row),
    );
  }

  /** Tells the players of merged servers once a day that their feast is on. */
  mergeRedEquipTip(): void {
    if (this.mergeRedEquipShow || !this.checkActivityPopOpen(MERGED_REVELRY)) return;
    // Who can't go there yet isn't called.
    if (!checkShow(cm.activebuttons[buttonOf(MERGED_REVELRY)])) return;
    this.mergeRedEquipShow = 1;
    ncm.show('合服狂欢正在进行中');
  }
}
