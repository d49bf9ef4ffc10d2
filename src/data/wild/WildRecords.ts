import { byKey, present } from '#logic/lists';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { HonghuangModel } from '#net/models/HonghuangModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

export type Wild<N extends keyof (typeof HonghuangModel)['replies']> = Reply<typeof HonghuangModel, N>;
type Entries = Wild<1>;
type Privilege = NonNullable<Wild<15>[number]>;
type RealmBoss = NonNullable<Wild<18>[number]>;

const CHAOS = 2;

/** What the server tells of the primordial world. */
export class WildRecords extends DataBase {
  /** What was collected on the current map, by place. */
  collectData: Record<number, number> = {};
  /** When the stamina of each part was last counted. */
  hhTiLiCostTime = 0;
  hdTiLiCostTime = 0;
  jueXingBossList: Record<number, number> = {};
  /** How often each gift was bought today. */
  hhGiftData: Record<number, number> = {};
  /** Entries to the realm of beasts left. */
  zuoQiCount = 0;
  privilegeData: Record<number, Privilege> = {};
  /** Above 0 while the privilege of the training grounds runs. */
  privilegeTime = 0;
  /** The realms of fairies: challenges used, and how their bosses come on. */
  xianlingmijingData: Record<number, number> = {};
  xianlingmijingMonsterData: Record<number, RealmBoss> = {};
  /** The demon value collected in the generals' hall today. */
  curXinMoValue = 0;

  updateCollectData(entries: Entries): void {
    this.collectData = byKey(entries);
    this.sendNotif(742);
  }

  updateTiLiTime({ honghuangTime, hundunTime }: Wild<7>): void {
    this.hhTiLiCostTime = honghuangTime;
    this.hdTiLiCostTime = hundunTime;
    this.sendNotif(743);
  }

  setJueXingBossList(entries: Wild<9>): void {
    this.jueXingBossList = byKey(present(entries).filter(({ value }) => value));
    this.sendNotif(744);
  }

  setTeHuiGiftData({ beanList, zuoQiCount }: Wild<11>): void {
    this.hhGiftData = byKey(beanList);
    this.zuoQiCount = zuoQiCount;
    this.sendNotif(745);
  }

  updatePrivilegeInfo(privileges: Wild<15>): void {
    for (const privilege of present(privileges)) this.privilegeData[privilege.configId] = privilege;
    this.sendNotif(801);
  }

  updatePrivilege(time: number): void {
    this.privilegeTime = time;
    this.sendNotif(748);
  }

  updateXianLingMiJingData(entries: Wild<20>): void {
    Object.assign(this.xianlingmijingData, byKey(entries));
    this.sendNotif(793);
  }

  updateXianLingMiJingMonsterData(bosses: Wild<18>): void {
    for (const boss of present(bosses)) this.xianlingmijingMonsterData[boss.configId] = boss;
    this.sendNotif(792);
  }

  updateXinMoValue(value: number): void {
    this.curXinMoValue = value;
    this.sendNotif(802);
  }

  showHongHuangSaoDangResult(rewards: Wild<24>): void {
    this.sendNotif(747, rewards);
  }

  getHongHuangTiLiUpdateTime(kind: number): number {
    return kind === CHAOS ? this.hdTiLiCostTime : this.hhTiLiCostTime;
  }

  getCurMapCollectDataByIndex(index: number): number {
    return this.collectData[index] ?? 0;
  }

  getJueXingBossList(): Record<number, number> {
    return this.jueXingBossList;
  }

  /** Whether a boss has awakened. */
  checkBossJueXingStatus(monsterId: number): boolean {
    return !!this.jueXingBossList[monsterId];
  }

  getXianLingMiJiangDataById(id: number): { key: number; value: number } {
    const value = this.xianlingmijingData[id];
    return value === undefined ? { key: 0, value: 0 } : { key: id, value };
  }

  getXianLingMiJiangMonsterDataByConfigId(id: number): RealmBoss {
    return this.xianlingmijingMonsterData[id] ?? { configId: 0, progress: 0, call: false };
  }
}

/** The second part of a row of `global`. */
export const bonusOf = (id: number): number => numberAt(cm.global[id]?.value, 1);
