import { rowsWith } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { cm } from '#registry';
import { Milestones } from './Milestones';

type Floor = (typeof cm.tongtian)[number];

/** The climbing towers. */
export const TONGTIAN_TYPE = { LINGLONG: 1, YIHUO: 2 } as const;

/** The wheel of the tower. */
export interface TowerWheel {
  /** The places drawn, and the one drawn last; -1 for none. */
  alreadyExtractIndex: readonly number[];
  thisIndex: number;
  canDrawCount: number;
  /** What must still be recharged for another draw. */
  extraRechargeCount: number;
}

/** The floors of a tower are rows behind its number times this. */
const TOWERS_APART = 100_000;
/** So many floors share a reward that is given once a day. */
const BAND = 50;

/** The climbing towers: the floor reached in the one that the server told of last, and what can be earned there. */
export class TongTianRoadData extends Milestones {
  /** The last floor that was beaten, a row of `tongtian`; 0 for none. */
  cfgId = 0;
  /** 0: the reward of the day waits. */
  receive = 0;
  svdataInfo?: Reply<typeof TongtianroadModel, 4>;
  svdata?: TowerWheel;
  /** The wheel stops at once. */
  ZhuanPanTick = false;

  override sendLoginReq(): void {
    for (const tower of Object.values(TONGTIAN_TYPE)) TongtianroadModel.ins().send1(tower);
  }

  updateInfo(info: Reply<typeof TongtianroadModel, 4>): void {
    this.svdataInfo = info;
    this.cfgId = info.configId;
    this.receive = info.receive;
    this.rewardMap = new Set(info.rewardList);
    this.checkHints();
    this.sendNotif(617);
  }

  refreshData(wheel: TowerWheel): void {
    this.svdata = wheel;
    this.sendNotif(618);
  }

  sendReward(id: number): void {
    TongtianroadModel.ins().send6(id);
  }

  /** The tower that the server told of last. */
  private get tower(): number {
    return this.svdataInfo?.type ?? TONGTIAN_TYPE.LINGLONG;
  }

  private get floors(): readonly Floor[] {
    return rowsWith(cm.tongtian, 'type', this.tower);
  }

  getLayernum(): number {
    return cm.tongtian[this.cfgId]?.num ?? 0;
  }

  getMaxLayerNum(): number {
    return Math.max(0, ...this.floors.map(({ num }) => num));
  }

  getFirstId(): number | undefined {
    return this.floors.toSorted((a, b) => a.num - b.num)[0]?.id;
  }

  /** The row whose daily reward belongs to the floor reached. */
  getlltzDailyReward(): Floor | undefined {
    const floor = this.getLayernum();
    return floor > 0 ? cm.tongtian[this.tower * TOWERS_APART + Math.ceil(floor / BAND) * BAND] : undefined;
  }

  /** The reward of the day can be taken. */
  getlltzisReceive(): boolean {
    return !!this.getlltzDailyReward() && this.receive === 0;
  }
}
