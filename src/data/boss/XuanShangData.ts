import { doBossesHurry } from '#logic/activities/hurry';
import { Capability } from '#logic/Capability';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { entries, numberAt, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { cm, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';

type Sent<N extends keyof (typeof XuanshangModel)['replies']> = Reply<typeof XuanshangModel, N>;
type Bounty = NonNullable<Sent<1>[number]>;
type Count = NonNullable<Sent<4>['countList'][number]>;
type Living = NonNullable<Sent<7>[number]>;
type Return = NonNullable<Sent<5>[number]>['bossInfo'][number];
type BossRow = (typeof cm.bossTiaoZhan)[number];

const CHALLENGE_BOSSES = 1;
/** Groups of them with an instance for each hero. */
const INSTANCES = [1, 2];
/** What the boss lists ask for at login. */
const PROSPERITY = 15;
const SEEN_WELFARE_BOSS = 3;

/** Bounties, and what is known of the bosses in the lists: how many live where, and when the others return. */
export class XuanShangData extends DataBase {
  /** Bounties by type, and whether each can be claimed. */
  allTypeData: Record<number, Bounty | undefined> = {};
  hintData: Record<number, boolean> = {};
  finishXuanShang = true;
  /** The first that was not claimed yet. */
  minType?: number | undefined;
  /** The bosses that the player wants on top of the lists, the last one chosen first. */
  shoulingtoparr: number[] = [];
  shoulingtopdic: Record<number, boolean> = {};
  /** The client keeps them to itself. */
  isShouLingTopLocal = false;
  /** Bosses by kind, then by map. */
  mapMonsterNum: Record<number, Record<number, Count>> = {};
  allNumData: Record<number, Living | undefined> = {};
  typeNumData: Record<number, Sent<12>['countList'] | undefined> = {};
  /** When each boss returns, and how many live: by map, then by monster. */
  mapMonster1Time: Record<number, NonNullable<Return> | undefined> = {};
  mapMonster1Num: Record<number, Record<number, number>> = {};
  /** When the first of a kind of boss returns, by map, then by monster; 0 while one lives. */
  mapReturns: Record<number, Record<number, number>> = {};
  /** The boss that was chosen last in the challenge window. */
  bossChallenge?: BossRow | undefined;
  private rows?: Record<number, Record<number, BossRow[]>>;

  override sendLoginReq(): void {
    XuanshangModel.ins().send13(PROSPERITY);
    gd.kept.setClientStringDataExt(SEEN_WELFARE_BOSS, '');
  }

  /** The boss lists: rows by family and group, in the order of their types. */
  get fmtConfig(): Record<number, Record<number, BossRow[]>> {
    if (!this.rows) {
      this.rows = {};
      for (const row of inOrder(cm.bossTiaoZhan).sort((a, b) => a.type - b.type)) {
        ((this.rows[row.type1] ??= {})[row.type2] ??= []).push(row);
      }
    }
    return this.rows;
  }

  setXuanShangData(list: Sent<1>): void {
    const bounties = present(list);
    const open = bounties.filter(({ hasDraw }) => !hasDraw);
    for (const bounty of bounties) {
      this.allTypeData[bounty.type] = bounty;
      this.hintData[bounty.type] = !bounty.hasDraw && !bounty.killInfoList.includes(0);
    }
    this.minType = open[0]?.type;
    this.finishXuanShang = open.length === 0;
    this.sendNotif(406, Capability.mobileUI ? 105 : 58);
  }

  /** Some bounty can be claimed. */
  checkHint(): boolean {
    return inOrder(cm.xuanShang).some(
      ({ type, condition2 }) => this.hintData[type] && checkCondition(condition2),
    );
  }

  /** A bounty waits for the fall of a boss. */
  wants(monsterId: number): boolean {
    return inOrder(cm.xuanShang).some(({ type, monsterId: wanted, condition2 }) => {
      const place = entries(wanted).findIndex((entry) => numberAt(entry, 0) === monsterId);
      return this.allTypeData[type]?.killInfoList[place] === 0 && checkCondition(condition2);
    });
  }

  isXsAllComplete(): boolean {
    return inOrder(cm.xuanShang).every(({ type }) => this.allTypeData[type]?.hasDraw);
  }

  setMapMonsterNumber({ type, countList }: Sent<4>): void {
    const counts = present(countList);
    const byMap = counts.map((count) => [count.mapId, count]);
    Object.assign((this.mapMonsterNum[type] ??= {}), Object.fromEntries(byMap));
    const living = counts.reduce((sum, { count }) => sum + count, 0);
    const known = this.allNumData[type];
    if (known && known.liveCount !== living) {
      known.liveCount = living;
      this.sendNotif(175);
    }
    this.sendNotif(174);
  }

  setMapMonsterTime(maps: Sent<5>): void {
    for (const { mapId, bossInfo } of present(maps)) {
      const living: Record<number, number> = {};
      this.mapMonster1Num[mapId] = living;
      const returns: Record<number, number> = {};
      this.mapReturns[mapId] = returns;
      for (const boss of present(bossInfo)) {
        this.mapMonster1Time[boss.monsterId] = boss;
        returns[boss.monsterId] = Math.min(boss.reliveTime, returns[boss.monsterId] ?? Infinity);
        if (boss.reliveTime === 0) living[boss.monsterId] = (living[boss.monsterId] ?? 0) + 1;
      }
    }
    this.sendNotif(177);
  }

  setAllCsNumData(list: Sent<7>): void {
    for (const living of present(list)) this.allNumData[living.type] = living;
    this.sendNotif(175);
  }

  setType4BossData({ type, countList }: Sent<12>): void {
    this.typeNumData[type] = countList;
    this.sendNotif(407, countList);
  }

  updateshoulingtop(bossIds: Sent<9>): void {
    this.shoulingtoparr = bossIds;
    this.shoulingtopdic = Object.fromEntries(bossIds.map((id) => [id, true]));
    this.sendNotif(176);
  }

  /** Puts a boss on top of the lists, or back to its place. */
  setshoulingtop(bossId: number): void {
    if (this.isShouLingTopLocal) this.setshoulingtopLocal(bossId);
    else XuanshangModel.ins().send8(bossId, !this.shoulingtopdic[bossId]);
  }

  setshoulingtopLocal(bossId: number): void {
    const others = this.shoulingtoparr.filter((id) => id !== bossId);
    this.updateshoulingtop(this.shoulingtopdic[bossId] ? others : [bossId, ...others]);
  }

  /** Milliseconds until a boss returns: as they are, or of "delay#day|..." by the server's age. An event halves them. */
  returnDelay(delay: string | number): number {
    const stages = entries(delay, '|').map((entry) => numbers(entry));
    const [ms = 0] = stages.find(([, day]) => day === undefined || day >= gd.serv.openDay) ?? [];
    return doBossesHurry() ? ms / 2 : ms;
  }

  /** The same in whole minutes. */
  getRelTime(delay: string | number): number {
    return Math.ceil(this.returnDelay(delay) / 60_000);
  }

  /** A challenge boss of one of the first two groups has drops left. */
  checkTiaoZhanHint(): boolean {
    const groups = this.fmtConfig[CHALLENGE_BOSSES];
    return [1, 2].some((group) => this.checkTiaoZhanTabHint(groups?.[group]?.[0]));
  }

  checkTiaoZhanTabHint(row: BossRow | undefined): boolean {
    if (!row?.dropid || gd.bossChallengeData.getRemianDropNum(row.dropid) <= 0) return false;
    return !!this.fmtConfig[row.type1]?.[row.type2]?.some(
      (boss) => checkCondition(boss.conditionTab) && !this.isSpent(boss),
    );
  }

  /** The instance in which a challenge boss waits for the hero alone. */
  instanceOf({ type2, mapid }: BossRow): number | undefined {
    if (!INSTANCES.includes(type2)) return undefined;
    return inOrder(cm.duplicate).find(({ mapId }) => mapId === numberAt(mapid, 0))?.id;
  }

  /** The hero has been there as often as he may today. */
  isSpent(boss: BossRow): boolean {
    return gd.bossMaps.dupCountData[this.instanceOf(boss) ?? 0] === 0;
  }

  /** The rows of a family by their monsters. */
  getConfigsByType1(type1: number): Record<string, BossRow> {
    const rows = inOrder(cm.bossTiaoZhan).filter((row) => row.type1 === type1);
    if (rows.length === 0) ncm.err(`bossTiaoZhan表没有type1=${type1}的配置`);
    return Object.fromEntries(rows.map((row) => [row.showid, row]));
  }
}
