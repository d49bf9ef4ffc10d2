import { present } from '#logic/lists';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { CountModel } from '#net/models/CountModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Counter = Reply<typeof CountModel, 2>;

/** Kinds of counters that rules ask for. */
const Count = { ENTRIES: 9, BOSS_KILLS: 254, RECIPES: 256, CARDS: 258, PRACTICE_BONUS: 273 } as const;
const PRACTICE_ROOMS = 30001;
const PRIVILEGE_CARD = 4030;

/** The server's counters: by kind, and by kind and key. */
export class CountData extends DataBase {
  countMap: Record<number, Counter | undefined> = {};
  countMap1: Record<number, Record<number, Counter | undefined> | undefined> = {};

  /** One counter or a list of them. */
  refreshData(counters: Counter | readonly (Counter | null)[]): void {
    const list = Array.isArray(counters) ? present(counters as (Counter | null)[]) : [counters as Counter];
    for (const counter of list) {
      this.countMap[counter.countType] = counter;
      (this.countMap1[counter.countType] ??= {})[counter.groupId.toNumber()] = counter;
    }
    this.sendNotif(774);
  }

  /** A counter's value by its key; without a kind, how often a recipe was used. */
  getCount(key: number, kind: number = Count.RECIPES): number {
    return this.countMap1[kind]?.[key]?.countNum ?? 0;
  }

  getBossKillNum(): number {
    return this.countMap[Count.BOSS_KILLS]?.countNum ?? 0;
  }

  /** The privilege card is in use. */
  checkUseTeQuanCard(): boolean {
    return this.getCount(PRIVILEGE_CARD, Count.CARDS) > 0;
  }

  /** Entries of an instance left today. */
  getBaoZangDuplicateLeftCount(instanceId: number): number {
    const row = cm.duplicate[instanceId];
    return row ? numberAt(row.limitTimes, 1) - this.getCount(row.groupId, Count.ENTRIES) : 0;
  }

  getBaoZangDuplicateLeftCountByMapId(mapId: number): number {
    const instance = Object.values(cm.duplicate).find((row) => row.mapId === mapId);
    return instance ? this.getBaoZangDuplicateLeftCount(instance.id) : 0;
  }

  /** Entries of the practice rooms left today, with those bought. */
  getLianGongFangLeftCount(): number {
    const group = cm.duplicate[PRACTICE_ROOMS]?.groupId ?? 0;
    const bonus = this.getCount(group, Count.PRACTICE_BONUS);
    return Math.max(0, this.getBaoZangDuplicateLeftCount(PRACTICE_ROOMS) + bonus);
  }
}
