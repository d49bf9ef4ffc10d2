import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { byKey, present } from '#logic/lists';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import type { Wild } from './HongHuangData';
import { WILD_WINDOW, WildPage } from './wildPlaces';

type RealmBoss = NonNullable<Wild<18>[number]>;

const REALM_COUNTER = 70;

/** The realms of fairies, whose bosses come on until they can be summoned. */
export class FairyRealmsData extends DataBase {
  /** Challenges used, and how the bosses come on. */
  xianlingmijingData: Record<number, number> = {};
  xianlingmijingMonsterData: Record<number, RealmBoss> = {};

  updateXianLingMiJingData(entries: Wild<20>): void {
    Object.assign(this.xianlingmijingData, byKey(entries));
    this.sendNotif(793);
  }

  updateXianLingMiJingMonsterData(bosses: Wild<18>): void {
    for (const boss of present(bosses)) this.xianlingmijingMonsterData[boss.configId] = boss;
    this.sendNotif(792);
  }

  getXianLingMiJiangDataById(id: number): { key: number; value: number } {
    const value = this.xianlingmijingData[id];
    return value === undefined ? { key: 0, value: 0 } : { key: id, value };
  }

  getXianLingMiJiangMonsterDataByConfigId(id: number): RealmBoss {
    return this.xianlingmijingMonsterData[id] ?? { configId: 0, progress: 0, call: false };
  }

  /** How often a realm can still be entered today, and how often in all: more once a counter has reached a value. */
  realmTries(id: number): { left: number; total: number } {
    const { times = 0, times2 = '' } = cm.xianlingmijing[id] ?? {};
    const [needed = 0, , more = 0] = numbers(times2);
    const counted = gd.countData.countMap[REALM_COUNTER]?.countNum ?? 0;
    const total = times + (counted >= needed ? more : 0);
    return { total, left: total - this.getXianLingMiJiangDataById(id).value };
  }

  /** The boss of a realm can be summoned, and a challenge is left. */
  checkXianLingMiJingCanTiaoZhan(id: number): boolean {
    const row = cm.xianlingmijing[id];
    if (!row || !checkCondition(row.condition)) return false;
    const { call, progress } = this.getXianLingMiJiangMonsterDataByConfigId(id);
    return this.realmTries(id).left > 0 && call && progress >= 100;
  }

  checkXianLingMiJingHint(): boolean {
    const ids = Object.keys(cm.xianlingmijing).map(Number);
    return (
      checkOpenLevel(WILD_WINDOW, WildPage.REALMS) &&
      ids.some((id) => this.checkXianLingMiJingCanTiaoZhan(id))
    );
  }
}
