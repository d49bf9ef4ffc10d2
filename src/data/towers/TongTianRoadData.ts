import { rowsWith } from '#logic/rows';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { BAND, TOWERS } from './towers';

type Floor = (typeof cm.tongtian)[number];
type Climb = Reply<typeof TongtianroadModel, 4>;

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

/** The climbing towers: the floor reached in each, and what can be earned there. */
export class TongTianRoadData extends DataBase {
  /** The tower whose floor the hero fights for. After a new start of the page his instance tells. */
  private fought = 0;
  /** Of the tower that the server told of last: the last floor that was beaten, a row of `tongtian`; 0 for none. */
  cfgId = 0;
  /** 0: the reward of the day waits. */
  receive = 0;
  /** The milestones that were claimed. */
  rewardMap: ReadonlySet<number> = new Set();
  svdataInfo?: Climb;
  private readonly climbs = new Map<number, Climb>();
  svdata?: TowerWheel;
  /** The wheel stops at once. */
  ZhuanPanTick = false;

  override sendLoginReq(): void {
    for (const tower of Object.values(TONGTIAN_TYPE)) TongtianroadModel.ins().send1(tower);
  }

  updateInfo(info: Climb): void {
    this.svdataInfo = info;
    this.climbs.set(info.type, info);
    this.cfgId = info.configId;
    this.receive = info.receive;
    this.rewardMap = new Set(info.rewardList);
    withAll(({ rewardDots }) => rewardDots.checkTowers());
    this.sendNotif(617);
  }

  refreshData(wheel: TowerWheel): void {
    this.svdata = wheel;
    this.sendNotif(618);
  }

  sendReward(id: number): void {
    TongtianroadModel.ins().send6(id);
  }

  /** Fights for the next floor of a tower. */
  challenge(tower: number): void {
    this.fought = tower;
    TongtianroadModel.ins().send2(tower);
  }

  get tower(): number {
    const isHere = (tower: number): boolean => TOWERS[tower]?.instance === gd.running.cfgId;
    return (
      this.fought ||
      (Object.values(TONGTIAN_TYPE).find(isHere) ?? this.svdataInfo?.type ?? TONGTIAN_TYPE.LINGLONG)
    );
  }

  private get floors(): readonly Floor[] {
    return rowsWith(cm.tongtian, 'type', this.tower);
  }

  /** How far the hero is in a tower; none before the server has told. */
  climbOf(tower: number): Climb | undefined {
    return this.climbs.get(tower);
  }

  /** The floor reached. Milestones and conditions ask for the first tower's. */
  getLayernum(tower: number = TONGTIAN_TYPE.LINGLONG): number {
    return cm.tongtian[this.climbOf(tower)?.configId ?? 0]?.num ?? 0;
  }

  getMaxLayerNum(): number {
    return Math.max(0, ...this.floors.map(({ num }) => num));
  }

  getFirstId(): number | undefined {
    return this.floors.toSorted((a, b) => a.num - b.num)[0]?.id;
  }

  /** The row whose daily reward belongs to the floor reached. */
  getlltzDailyReward(tower: number = TONGTIAN_TYPE.LINGLONG): Floor | undefined {
    const floor = this.getLayernum(tower);
    return floor > 0 ? cm.tongtian[(TOWERS[tower]?.first ?? 0) + Math.ceil(floor / BAND) * BAND] : undefined;
  }

  /** The reward of the day can be taken. */
  getlltzisReceive(tower: number = TONGTIAN_TYPE.LINGLONG): boolean {
    return !!this.getlltzDailyReward(tower) && this.climbOf(tower)?.receive === 0;
  }

  /** The reward of the day waits in some tower. */
  checkDailyHint(): boolean {
    return Object.values(TONGTIAN_TYPE).some((tower) => this.getlltzisReceive(tower));
  }
}
