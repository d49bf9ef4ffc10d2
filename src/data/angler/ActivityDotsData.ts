import { type ActivityRow, activityDay, isOpen, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { rowsWith } from '#logic/rows';
import { numbers, toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { actRedFunc, activityHint } from './activityTests';
import { entered } from './AnglerData';

const SINGLE_CHANGED = 162;
const FUNDS = 42003;
/** Activities in which the whole server, or one player, hands equipment in. */
const HandIn = { arm: 420, suit: 421, own: 418, single: 419, exclusive: 417 } as const;
const LUXURY_PAGE = 143;
const LUXURY_WINDOW = 614;
const SEVEN_DAYS = 21;
const CLAIMABLE = 1;
const CLAIMED = 2;

/** Red dots of the activity pages. */
export class ActivityDotsData extends DataBase {
  /** By group and activity: 1 with something to claim. */
  activity_groups: Record<number, Record<number, number> | undefined> = {};
  /** By group: 1 when some page has something to claim, 2 when none has. */
  activity_groups_hint: Record<number, number> = {};
  sevenAngler = 0;
  sevenDayLuxury = false;
  activityArmRecycleHint = 0;
  activitySuitRecycleHint = 0;
  activityGeRenArmRecycleHint = 0;
  activitySingleArmHint = 0;
  activityZhuanshuHint = 0;

  /** All pages of a group, or of all groups. */
  checkActivityAngler(notify = true, only = 0): void {
    if (!entered()) return;
    let changed = this.checkActHintById(FUNDS, false);
    for (const [key, activities] of Object.entries(gd.activity.activitygroups)) {
      const group = Number(key);
      if (!activities || (only && group !== only)) continue;
      const dots = (this.activity_groups[group] ??= {});
      const check = (id: number): void => {
        const row = cm.activitys[id];
        const before = dots[id] ?? 0;
        if (!row) gd.angler.complain(`活动id为${id}有问题`);
        else if (!isRunning(row)) dots[id] = 0;
        else if (activities[id]) dots[id] = Number(activityHint(row, group));
        // Windows show the dots of single pages, not only that of their group.
        changed ||= dots[id] !== undefined && dots[id] !== before;
      };
      for (const id of Object.keys(activities)) check(Number(id));
      for (const id of Object.keys(dots)) if (!(id in activities)) check(Number(id));
      changed = this.sumUp(group) || changed;
    }
    if (!only || only === SEVEN_DAYS) this.checkSevenAngler(false);
    gd.angler.tell(notify && changed);
  }

  /** Something has changed in activities: most of their pages work their dots out from the data itself. */
  checkActivityPages(notify = true): void {
    this.checkActivityAngler(false);
    gd.angler.tell(notify);
  }

  /** The dot of a group follows those of its pages. Says whether it changed. */
  private sumUp(group: number): boolean {
    const sum = Object.values(this.activity_groups[group] ?? {}).includes(1) ? 1 : 2;
    const changed = this.activity_groups_hint[group] !== sum;
    this.activity_groups_hint[group] = sum;
    return changed;
  }

  /** All activities whose page is of a type. Says whether a dot changed. */
  checkActHintById(showType: number, notify = true): boolean {
    if (!entered()) return false;
    const test = actRedFunc[showType];
    if (!test) {
      gd.angler.complain(`没有对应检测方法 ${showType}`);
      return false;
    }
    let changed = false;
    for (const row of rowsWith(cm.activitys, 'showType', showType)) {
      if (row.remind !== 1 || row.isNotShow) continue;
      const dots = (this.activity_groups[row.group] ??= {});
      const open = isOpen(row);
      const dot = Number(open && test(row, row.group));
      // What has closed loses its dot, and gets none.
      if (dots[row.id] === dot || (!open && !dots[row.id])) continue;
      dots[row.id] = dot;
      this.sumUp(row.group);
      changed = true;
    }
    gd.angler.tell(notify && changed);
    return changed;
  }

  /** The goals and gifts of the first seven days. */
  checkSevenAngler(notify = true): void {
    const row = rowsWith(cm.activitys, 'group', SEVEN_DAYS).find(isOpen);
    if (!entered() || !row) return;
    const { sevenDic, sevenGift } = gd.sevenDays;
    const goals = Object.values(sevenDic).flatMap((beans) => present(beans));
    const reached = goals.filter(({ rewardState }) => rewardState === CLAIMED).length;
    this.sevenAngler = Number(
      Object.entries(sevenDic).some(
        ([day, beans]) =>
          gd.serv.openDay >= Number(day) + row.startTime - 1 &&
          present(beans).some(({ rewardState }) => rewardState === CLAIMABLE),
      ) ||
        [1, 2, 3].some(
          (gift) => !sevenGift.includes(gift) && reached >= (cm.sevenreward[gift]?.index ?? Infinity),
        ),
    );
    gd.angler.tell(notify);
  }

  checkSevenDayLuxury(notify = true): void {
    const row =
      checkOpenLevel(LUXURY_WINDOW) && rowsWith(cm.activitys, 'showType', LUXURY_PAGE).find(isRunning);
    const canClaim = (activity: ActivityRow) => {
      const { id } = activity;
      const today = activityDay(activity);
      const { masterTrialGar } = gd.sevenDays;
      return (
        (cm.master[id] ?? []).some(
          ({ day, group }) =>
            day <= today &&
            gd.sevenDays.getDayMasterTrialInfo(id, day, group)?.[0]?.rewardState === CLAIMABLE,
        ) || (cm.mastershow[id] ?? []).some((total) => total.value <= 0 && !masterTrialGar.includes(total.id))
      );
    };
    const before = this.sevenDayLuxury;
    this.sevenDayLuxury = entered() && !!row && canClaim(row);
    gd.angler.tell(notify && this.sevenDayLuxury !== before);
  }

  /** Something can be handed in that the hero won't miss. */
  checkActivityRecycle(notify = true): void {
    const records = gd.drops.RecycleArr;
    if (!entered() || !records) return;
    const times = new Map(present(records).map((record) => [record.recycleCfgId, record.times]));
    const canHandIn = (activityId: number): number => {
      if (!isRunning(activityId)) return 0;
      const rows = Object.values(cm.huishouQuanFu).filter((row) => row.activityId === activityId);
      return Number(
        rows.some(
          (row) =>
            row.count !== (times.get(row.id) ?? 0) &&
            checkCondition(row.condition) &&
            numbers(row.itemId).every((itemId) => gd.recycling.canSpare(itemId)),
        ),
      );
    };
    this.activityArmRecycleHint = canHandIn(HandIn.arm);
    this.activitySuitRecycleHint = canHandIn(HandIn.suit);
    this.activityGeRenArmRecycleHint = canHandIn(HandIn.own);
    gd.angler.tell(notify);
  }

  checkActivitySingle(notify = true): void {
    if (!entered()) return;
    const before = this.activitySingleArmHint;
    this.activitySingleArmHint = this.hasSingleReward(HandIn.single);
    if (this.activitySingleArmHint > before) gd.wearOffers.equipFirstGetTips = false;
    gd.angler.tell(notify);
    gd.angler.sendNotif(SINGLE_CHANGED);
  }

  checkActivityZhuanshu(notify = true): void {
    if (!entered()) return;
    this.activityZhuanshuHint = this.hasSingleReward(HandIn.exclusive);
    gd.angler.tell(notify);
    gd.angler.sendNotif(SINGLE_CHANGED);
  }

  /** A first drop of an activity has its reward waiting. */
  private hasSingleReward(activityId: number): number {
    if (!isRunning(activityId)) return 0;
    return Number(
      present(gd.drops.singleLimitArr).some(
        ({ recycleCfgId, status }) =>
          status === 1 && toNumber(cm.huishouQuanFu[recycleCfgId]?.activityId) === activityId,
      ),
    );
  }
}
