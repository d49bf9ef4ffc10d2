import { present } from '#logic/lists';
import { fields, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { BossModel } from '#net/models/BossModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Drops = NonNullable<Reply<typeof BossModel, 4>>;

/** Bosses of a group share what they may drop to a player in a day. */
export class BossDropsData extends DataBase {
  /** By group: drops taken today, and those added to the allowance. */
  bossDropCount: Record<number, Drops | undefined> = {};
  bossDropAddCount: Record<number, Drops | undefined> = {};
  /** Ownerships of divine-might bosses left and bought today. */
  bossAffiliation = 0;
  buynum = 0;

  setAllBossDropCount(list: Reply<typeof BossModel, 3>): void {
    for (const drops of present(list)) this.bossDropCount[drops.group] = drops;
    this.sendNotif(506);
  }

  updateBossDropCount(drops: Reply<typeof BossModel, 4>): void {
    this.setAllBossDropCount([drops ?? null]);
  }

  setAllBossAddDropCount(list: Reply<typeof BossModel, 5>): void {
    for (const drops of present(list)) this.bossDropAddCount[drops.group] = drops;
    this.sendNotif(506);
  }

  updateAllBossAddDropCount(drops: Reply<typeof BossModel, 6>): void {
    this.setAllBossAddDropCount([drops ?? null]);
  }

  /** Drops taken from a monster's group, never more than allowed; null for a monster without a limit. */
  getBossDropCount(monsterId: number): number | null {
    const [group] = groupOf(monsterId);
    if (!group) return null;
    return Math.min(this.bossDropCount[group]?.count ?? 0, this.getBossMaxCountById(monsterId));
  }

  /** What the group may drop today; 0 for a monster without a limit. */
  getBossMaxCountById(monsterId: number): number {
    const [group, most = 0] = groupOf(monsterId);
    return group ? most + (this.bossDropAddCount[group]?.count ?? 0) : 0;
  }

  /** Drops left from the first boss of a row of the boss lists. */
  getYsValleyCount(rowId: number): number {
    const monsterId = Number(fields(cm.bossTiaoZhan[rowId]?.showid)[0] ?? 0);
    return this.getBossMaxCountById(monsterId) - (this.getBossDropCount(monsterId) ?? 0);
  }

  updateAffiliationNum({ affiliationCount, bugAffiliationCount }: Reply<typeof BossModel, 16>): void {
    this.bossAffiliation = affiliationCount;
    this.buynum = bugAffiliationCount;
    this.sendNotif(556);
  }
}

const groupOf = (monsterId: number): number[] => numbers(cm.getMonsterConfig(monsterId)?.group);
