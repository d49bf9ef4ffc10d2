/*
 * Keeps the counts of hunts that server replies report and works out how many hunts today's
 * recharge still allows. The update methods write their fields first and then notify, so observers
 * read the new numbers. The recharge part is a chain: the hunts given, less those used today, are
 * compared with the sizes of the single and the multiple hunt, and that result is one of the
 * reasons for a hint.
 */
import { isOpen } from '#logic/activities/running';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { CountModel } from '#net/models/CountModel';
import { HuntModel } from '#net/models/HuntModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { allowance } from '../shapes/allowance';
import type { Hunt } from './XunBaoData';

type Counter = Reply<typeof CountModel, 2>;

const RINGS = 103701;
const HOLIDAY = 21015;
const COUNTED_PAGE = 103702;
const COUNTED_TYPE = 19992;
/** Draws that count towards a guaranteed prize. */
const LUCKY_DRAWS = [30012, 30112];
const HUNT_BUTTON = 100031;
const HUNTS_TODAY = 276;
const TOTAL = 'HUNT_TOTAL_RATE_NUM';
/** What holds where a recharge gives hunts and the row says nothing. */
const Default = { yuan: 10, most: 500 } as const;

/** How often the player has hunted, as each kind of hunt counts it, and how often he still may. */
export class HuntCountsData extends DataBase {
  teJieXunbaoCount = 0;
  zhongYuanXunBaoCount = 0;
  jiaRiXunBaoCount = 0;
  activityXunBaoCountList: Record<number, number | undefined> = {};
  mibaoNewCount: Record<number, number | undefined> = {};
  longzhuData: Record<number, number | undefined> = {};
  fuXiXunBaoDailyCount: Record<number, number | undefined> = {};

  override sendLoginReq(): void {
    HuntModel.ins().send33(RINGS);
  }

  updateTeJieXunBaoCount(hunt: Hunt<32>): void {
    const { activityId } = hunt;
    // The second entry is the one that counts here. With entries of 3 and 8 the stored count
    // becomes 8; a reply with one entry leaves the earlier count alone, yet observers are still
    // told.
    const own = hunt.specialPersonList[1];
    const row = cm.activitys[activityId];
    if (own) {
      const { count } = own;
      this.activityXunBaoCountList[activityId] = count;
      if (activityId === RINGS) this.teJieXunbaoCount = count;
      else if (row?.showType === COUNTED_PAGE) this.zhongYuanXunBaoCount = count;
      else if (activityId === HOLIDAY) this.jiaRiXunBaoCount = count;
      // This stands apart from the chain above, so a row of this type sets the holiday count in
      // addition to whichever branch has matched.
      if (row?.activityType === COUNTED_TYPE) this.jiaRiXunBaoCount = count;
    }
    this.sendNotif(648, hunt);
    gd.angler.sendNotif(199, HUNT_BUTTON);
  }

  updateChoujiangNew(hunt: Hunt<32>): void {
    const { activityId } = hunt;
    const own = hunt.specialPersonList[1];
    if (!own || LUCKY_DRAWS.includes(activityId)) this.mibaoNewCount[activityId] = own?.count ?? 0;
    this.sendNotif(649, hunt);
  }

  updateLongZhuData({ activityId, specialPersonList }: Hunt<32>): void {
    const total = present(specialPersonList).find(({ treasure }) => treasure === TOTAL);
    // The whole record is replaced, so it holds the total of the latest activity only, and is
    // empty when the reply has no total row.
    this.longzhuData = total ? { [activityId]: total.count } : {};
    this.sendNotif(590);
  }

  refreshFuXiXunBaoCount(counters: Counter | readonly (Counter | null)[]): void {
    const list = Array.isArray(counters) ? present(counters as (Counter | null)[]) : [counters as Counter];
    // Counters of other types are ignored, and a batch without a matching one notifies nobody.
    const hunts = list.filter(({ countType }) => countType === HUNTS_TODAY);
    for (const { groupId, countNum } of hunts) {
      const activityId = groupId.toNumber();
      this.fuXiXunBaoDailyCount[activityId] = countNum;
      const row = cm.activitys[activityId];
      if (row) gd.activityDots.checkActHintById(row.showType);
    }
    if (hunts.length > 0) this.sendNotif(89);
  }

  /** The hunts that today's recharge gives. */
  getFuXiXunBaoCount(activityId: number): number {
    const row = cm.fortreasureCost[activityId]?.[0];
    if (!row || !isOpen(activityId)) return 0;
    const yuan = gd.recharge.dayTotalRecharge / 100;
    // Using || makes a zero in the row fall back too, which also avoids dividing by zero. A
    // recharge of 9999 is 99.99 yuan, and at 10 yuan each that gives 9 hunts.
    return Math.min(Math.floor(yuan / (row.amount || Default.yuan)), row.limit || Default.most);
  }

  getFuXiXunBaoLeftCount(activityId: number): number {
    const used = this.fuXiXunBaoDailyCount[activityId] ?? 0;
    return allowance(this.getFuXiXunBaoCount(activityId), 0, used).left;
  }

  /** Whether the single hunt and the many at once can be made. */
  checkFuXiXunBaoCountHint(activityId: number): [one: boolean, many: boolean] {
    const left = this.getFuXiXunBaoLeftCount(activityId);
    const rows = cm.fortreasureCost[activityId];
    if (!left || !rows) return [false, false];
    // Row 0 is the single hunt and row 1 the many. With 9 left and sizes of 1 and 10 the answer is
    // [true, false].
    return [left >= (rows[0]?.times || 1), left >= (rows[1]?.times || 10)];
  }

  checkFuXiXunBaoHint(activityId: number): boolean {
    return (
      isOpen(activityId) &&
      (gd.huntStorage.xunbaoRecycleFlag ||
        this.checkFuXiXunBaoCountHint(activityId).includes(true) ||
        gd.digs.checkXunBaoHintPoint(activityId))
    );
  }
}
