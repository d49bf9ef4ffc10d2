import { hoursOf, isRunning } from '#logic/time/dailyEvents';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { deliverToFindNpc } from '#logic/maps/travel';
import type { Reply } from '#net/defineModel';
import { EscortModel } from '#net/models/EscortModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, ncm, uim } from '#registry';
import { Notif } from '../Notif';
import { DataBase } from '../DataBase';
import { iskuafumap } from '#logic/maps/sharedMaps';
import { AutoFight } from '../world/ArpgInstanceData';

type CartRow = (typeof cm.biaoche)[number];

/** Where a cart may be escorted. */
const Way = { OWN_SERVER: 1, BETWEEN_SERVERS: 2 } as const;
/** The maps that carts of each kind go through. */
const ROADS: Readonly<Record<number, readonly number[] | undefined>> = {
  [Way.OWN_SERVER]: [121003, 5279],
  [Way.BETWEEN_SERVERS]: [121004, 5279],
};
const RESULT = 665;
const ESCORT_WINDOW = 548;
/** The event of the day that doubles the rewards. */
const DOUBLE_REWARDS = 2;
const ESCORT_NPC = 404;
/** The sign over the hero who follows his cart, and its height over two lines of names. */
const MARK = 'word_shenlonghy_07';
const MARK_HEIGHT = { riding: 80, walking: 135 } as const;
const NAME_LINE = 20;

/** Escorts: the cart under way, and how many are left today, here and between servers. */
export class YaBiaoData extends DataBase {
  /** The cart's unique id; zero when none is under way. */
  lid = Long.Zero;
  emsType = 0;
  endTime = 0;
  tubao = 0;
  /** 1 while the cart moves. */
  emsMove = 0;
  isAuto = false;
  emsMaxNum = 0;
  emsNum = 0;
  emsId = 0;
  localRobCount = 0;
  emsMaxNumKf = 0;
  emsNumKf = 0;
  emsIdKf = 0;
  kfRobCount = 0;
  private endWatch?: () => void;

  updateEms(escort: Reply<typeof EscortModel, 2>): void {
    this.emsMaxNum = escort.countLimit;
    this.emsNum = escort.count;
    this.tubao = escort.insure;
    this.emsId = escort.localCfgId;
    this.lid = escort.lid;
    this.endTime = escort.endTime;
    this.isAuto = escort.auto === 1;
    this.emsType = escort.type;
    this.emsMaxNumKf = escort.crossCountLimit;
    this.emsNumKf = escort.crossCount;
    this.emsIdKf = escort.crossCfgId;
    this.endWatch?.();
    if (this.lid.isZero()) this.stop();
    else {
      this.sendNotif(330);
      // Who hears of it may have changed `isAuto`.
      if (escort.auto === 1) this.autoEms();
      this.watchCart();
    }
    this.sendNotif(332);
  }

  /** The escort has ended. */
  getEmsResult(result: Reply<typeof EscortModel, 3>): void {
    uim.show(RESULT, { data: result, args: [] });
    uim.hide(ESCORT_WINDOW);
    this.endWatch?.();
    this.stop();
    gd.questing.endErrand();
  }

  private stop(): void {
    if (gd.arpgInst.autoFightType === AutoFight.ESCORT) gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    this.showAutoMark(false);
    this.sendNotif(331);
  }

  /** Tells once each time that the cart has gone out of sight. */
  private watchCart(): void {
    const isInSight = () => !!emIns.getEntity(this.lid.toString());
    let wasInSight = isInSight();
    const look = () => {
      const inSight = isInSight();
      if (wasInSight && !inSight) ncm.err('镖车已离开视野范围');
      wasInSight = inSight;
    };
    this.endWatch = clock.every(1000, look, this);
  }

  updateEmsState(state: number): void {
    this.emsMove = state;
    this.sendNotif(Notif.CART_MOVED);
  }

  updateRobCount({ localRobCount, kfRobCount }: Reply<typeof EscortModel, 10>): void {
    this.localRobCount = localRobCount;
    this.kfRobCount = kfRobCount;
    this.sendNotif(332);
  }

  /** A cart is under way, and the hero is on its road. */
  get isWithCart(): boolean {
    return !this.lid.isZero() && !!ROADS[this.emsType]?.includes(gd.map.curMapId);
  }

  /** The hero follows his cart by himself. */
  autoEms(): void {
    if (this.isWithCart) gd.arpgInst.setAutoFight(AutoFight.ESCORT);
  }

  showAutoMark(isShown: boolean): void {
    if (!isShown) return ncm.hideImage();
    const more = Math.max(0, (emIns.firstPlayer?.nameLines ?? 0) - 2);
    ncm.showImage(MARK, MARK_HEIGHT[gd.player.zuoqiState ? 'riding' : 'walking'] - more * NAME_LINE);
  }

  /** Whether carts go between servers on this map. */
  get isBetweenServers(): boolean {
    return iskuafumap(gd.map.curMapId);
  }

  /** The cart under way, or 0, and the escorts that are left today. */
  tally(betweenServers: boolean): { cartId: number; left: number } {
    return betweenServers
      ? { cartId: this.emsIdKf, left: this.emsMaxNumKf - this.emsNumKf }
      : { cartId: this.emsId, left: this.emsMaxNum - this.emsNum };
  }

  /** The carts of a group that can be escorted on this map. */
  cartsOf(group: number): CartRow[] {
    return carts().filter((row) => row.group === group);
  }

  /** The group of carts that the player may escort; 0 for none. */
  getBiaoCheGroup(): number {
    const { level } = gd.player;
    const { lv } = gd.zhuansheng;
    return carts().findLast((row) => lv >= row.reinlv && level >= row.level)?.group ?? 0;
  }

  /** What the lowest group takes. */
  getBiaoCheConCfg(): CartRow | undefined {
    return carts()[0];
  }

  isDoubleEms(): boolean {
    return isRunning(DOUBLE_REWARDS);
  }

  /** When escorts bring double rewards. */
  get doubleHours(): string {
    return hoursOf(cm.dailyActivityTime[DOUBLE_REWARDS]);
  }

  /** Starts an escort; a better cart than the one at hand is bought first. */
  requestStart(cartId: number): void {
    if (cartId > 1 && cartId > this.emsId) EscortModel.ins().send5(0, 0, 1);
    EscortModel.ins().send1(1);
    deliverToFindNpc(numberAt(cm.bossTiaoZhan[ESCORT_NPC]?.deliver, 0));
  }
}

/** The carts that can be escorted on the current map. */
function carts(): CartRow[] {
  const other = gd.yabiao.isBetweenServers ? Way.OWN_SERVER : Way.BETWEEN_SERVERS;
  return inOrder(cm.biaoche).filter(({ type }) => type !== other);
}
