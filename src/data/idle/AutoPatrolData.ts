import type { RowOf } from '#config/tables';
import { numberAt, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { serverNow } from '#logic/time/server';
import { cm, gd, ncm, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

/** The settings of the patrol: each has its row in `patrolMap`. */
export const AutoPatrolId = { recharge: 100001, fuhuo: 200001, fanji: 200002, xunhang: 300001 } as const;

/** The pages of the patrol's window. */
export const AutoPatrolType = { xunhang: 4, map: 5 } as const;

const REST_NOTICE = 912;
/** Milliseconds that the notice of a rest in town stays. */
const REST_SHOWN = 10_000;

/** Why the hero last changed the map: as planned, to heal in town, or after a death. */
type MapChange = 1 | 2 | 3;
const PLANNED = 1;

const settingsIn = (info: Reply<typeof AutopatrolModel, 4> | undefined): string =>
  JSON.stringify([info?.jiHuo, info?.setType.toSorted(), info?.setPatrolMap.toSorted()]);

/** Online patrol: the hero walks through the chosen maps and fights. */
export class AutoPatrolData extends DataBase {
  autoPatrolInfo?: Reply<typeof AutopatrolModel, 4>;
  /** The chosen maps by slot, "slot#map choice". */
  patrolMap: string[] = [];
  /** The entry that is patrolled now. */
  curIndex = 0;
  /** Unlocked by a payment. */
  isRechargeXunhang = false;
  isAutoFuhuo = false;
  isAutoFanji = false;
  /** The player started the patrol by hand. */
  isShoudong = false;
  changeMap: MapChange = 1;
  /** Server milliseconds since which no monster has been in view; 0 while there are some. */
  curNullTime = 0;
  /** Server milliseconds from which the notice of the patrol counts. */
  zhuchengTime = 0;
  randomCount = 0;
  maxRanomCount = 0;
  private isOpenGuaji = false;
  /** The map on which the hero was last. */
  private lastMap = 0;

  override sendLoginReq(): void {
    AutopatrolModel.ins().send1();
  }

  /** New settings end a running patrol. After a lost connection the server tells the old ones once more. */
  updateAutoPatrolInfo(info: Reply<typeof AutopatrolModel, 4>): void {
    const isNew = settingsIn(info) !== settingsIn(this.autoPatrolInfo);
    const isOn = (id: number) =>
      info.setType.some((text) => numberAt(text, 0) === id && numberAt(text, 1) === 1);
    this.autoPatrolInfo = info;
    this.patrolMap = info.setPatrolMap.toSorted((a, b) => numberAt(a, 0) - numberAt(b, 0));
    if (this.curIndex >= this.patrolMap.length) this.curIndex = 0;
    this.isRechargeXunhang = info.jiHuo > 0;
    this.isAutoFuhuo = isOn(AutoPatrolId.fuhuo);
    this.isAutoFanji = isOn(AutoPatrolId.fanji);
    this.randomCount = 0;
    if (isNew) this.guajiState = false;
    this.maxRanomCount = numberAt(cm.patrolMap[AutoPatrolId.xunhang]?.param, 4);
    this.sendNotif(665);
  }

  get guajiState(): boolean {
    return this.isOpenGuaji;
  }

  set guajiState(runs: boolean) {
    if (runs === this.isOpenGuaji) return;
    this.isOpenGuaji = runs;
    ncm.show(runs ? '开始自动巡航' : '取消自动巡航');
    this.sendNotif(Notif.PATROL, runs ? 1 : 0);
    gd.player.sendNotif(Notif.AUTO_FIGHT, gd.arpgInst.autoFightType);
  }

  /** Where the hero is to patrol now. */
  get place(): RowOf<'patrolMap'> | undefined {
    return cm.patrolMap[numberAt(this.patrolMap[this.curIndex], 1)];
  }

  isOn(mapId: number): boolean {
    return cm.deliver[Number(this.place?.param)]?.toMapId === mapId;
  }

  /** The hero is on a map: one to which neither his round nor a rest has brought him is the player's own plan, which ends the patrol. */
  arrived({ id, safe }: Pick<RowOf<'map'>, 'id' | 'safe'>): void {
    const isElsewhere = id !== this.lastMap && !this.isOn(id);
    this.lastMap = id;
    const rests = !!safe && this.changeMap !== PLANNED;
    if (isElsewhere && !rests) this.guajiState = false;
  }

  /** The hero goes back to town to heal, and out again: a notice says so. */
  rest(): void {
    this.changeMap = 2;
    this.zhuchengTime = serverNow() - REST_SHOWN;
    uim.show(REST_NOTICE);
  }

  /** On to the next chosen map; without any the patrol ends. */
  changeIndex(): void {
    if (this.patrolMap.length === 0) this.guajiState = false;
    else this.curIndex = (this.curIndex + 1) % this.patrolMap.length;
  }

  /** The map choice of a slot, or 0. */
  selcetMap(slot: number): number {
    return numberAt(
      this.patrolMap.find((text) => numberAt(text, 0) === slot),
      1,
    );
  }

  checkMap(choice: number): boolean {
    return this.patrolMap.some((text) => numbers(text)[1] === choice);
  }

  /** Asks for a jump to somewhere else in the same map, as long as there are jumps left. */
  AutoPatrolRandom(): void {
    this.randomCount += 1;
    if (this.randomCount <= this.maxRanomCount) AutopatrolModel.ins().send5();
  }

  clearRandomCount(): void {
    this.randomCount = 0;
  }
}
