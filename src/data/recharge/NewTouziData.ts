import { type ActivityRow } from '#logic/activities/running';
import { present } from '#logic/lists';
import { rowsBy, rowsWith } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Road = Reply<typeof ActivityModel, 297>;

const ROAD = 35101;
/** The lists of claimed rewards. */
const FREE = 1;
const PAID = 2;

/** The road of cultivation: a value that grows earns free rewards, and others to who has bought the pass. */
export class NewTouziData extends DataBase {
  xiuXingData: Record<number, Road | undefined> = {};

  override sendLoginReq(): void {
    ActivityModel.ins().send295();
  }

  refreshXiuXingZhiLuData(road: Road): void {
    this.xiuXingData[road.activityId] = road;
    const row = cm.activitys[road.activityId];
    if (row) {
      gd.activityDots.checkActivityAngler(true, row.group);
      gd.activityDots.checkActHintById(row.showType);
    }
    this.sendNotif(780);
  }

  /** The road of these days of the character. */
  getNewXiuXingZhiLiDay(): ActivityRow | null {
    const { createDay } = gd.serv;
    const roads = rowsWith(cm.activitys, 'activityType', ROAD);
    return roads.find(({ startTime, overTime }) => startTime <= createDay && createDay <= overTime) ?? null;
  }

  getNewXiuXingZhiLiRewardCfg() {
    return Object.fromEntries(rowsBy(cm.xiuxingroad, 'activityId'));
  }

  isBuy(activityId: number): boolean {
    return !!this.xiuXingData[activityId]?.touzi;
  }

  getXiuXingValue(activityId: number): number {
    return this.xiuXingData[activityId]?.count ?? 0;
  }

  private claimed(activityId: number, key: number): readonly number[] {
    const lists = present(this.xiuXingData[activityId]?.beanList);
    return lists.find((list) => list.key === key)?.valueList ?? [];
  }

  /** The places of a reward in the lists of claimed ones; -1 where it is missing. */
  getIsDrawReward(rewardId: number): { key1: number; key2: number } {
    const activityId = cm.xiuxingroad[rewardId]?.activityId ?? 0;
    const placeIn = (key: number) => this.claimed(activityId, key).indexOf(rewardId);
    return { key1: placeIn(FREE), key2: placeIn(PAID) };
  }

  isShowDrawReward(rewardId: number, free: boolean): boolean {
    if (!this.getNewXiuXingZhiLiDay()) return false;
    const { key1, key2 } = this.getIsDrawReward(rewardId);
    return (free ? key1 : key2) >= 0;
  }

  /** A step reached has a reward that is not claimed. */
  showDrawRedPoint(activityId: number): boolean {
    // Roads follow each other; other pages like them have no rounds.
    const isRoad = cm.activitys[activityId]?.activityType === ROAD;
    if ((isRoad && !this.getNewXiuXingZhiLiDay()) || !this.xiuXingData[activityId]) return false;
    const value = this.getXiuXingValue(activityId);
    const lists = this.isBuy(activityId) ? [FREE, PAID] : [FREE];
    return rowsWith(cm.xiuxingroad, 'activityId', activityId).some(
      ({ id, goalsCount }) =>
        value >= goalsCount && lists.some((key) => !this.claimed(activityId, key).includes(id)),
    );
  }
}
