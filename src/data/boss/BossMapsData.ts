/*
 * Keeps the latest server replies about bosses with instances or fields of their own and answers
 * questions from them. Many setters go through the inherited `keep` with a field name, its value
 * and a notification number. Full lists of holy lands and field bosses replace what was held,
 * while instance counts and personal bosses are merged by key. The hints combine what is left
 * today with the entry condition in `duplicate`. Tower refusals and the final world boss ranking
 * go straight to the screen.
 */
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { GoldBossModel } from '#net/models/GoldBossModel';
import type { GradbossModel } from '#net/models/GradbossModel';
import type { HolyLandModel } from '#net/models/HolyLandModel';
import type { LunhuitaModel } from '#net/models/LunhuitaModel';
import type { MapModel } from '#net/models/MapModel';
import type { WorldBossModel } from '#net/models/WorldBossModel';
import { cm, ncm, uim } from '#registry';
import { DataBase } from '../DataBase';

type Field<N extends keyof (typeof GoldBossModel)['replies']> = Reply<typeof GoldBossModel, N>;
type Instance<N extends keyof (typeof DuplicateModel)['replies']> = Reply<typeof DuplicateModel, N>;
type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type Land = Reply<typeof HolyLandModel, 6>;

/** Some boss has changed. */
const CHANGED = 97;
const WORLD_BOSS_RESULT = 3102;
/** Why a challenge or reward of the samsara tower is refused. */
const refusals: Record<number, string> = { 1: '进入失败,没有可挑战任务', 3: '奖励未领取！' };

/** Bosses that have instances or maps of their own, and who has struck them hardest. */
export class BossMapsData extends DataBase {
  // Instances: what is left of each today.
  dupCountData: Record<number, number> = {};
  personalBossList: Record<number, NonNullable<Instance<43>[number]>> = {};
  materialbossdic: Record<number, number> = {};
  /** Those that run double today. */
  materialbosstimedic: Record<number, number> = {};
  kelbindupNum = 0;
  kelbindupBuyNum = 0;
  fairylandLeftCount = 0;
  fairylandDayBuyNum = 0;
  fairylandBossDic: Instance<46>['bossList'] = [];
  fireMonkeyInfo?: Instance<65>;
  shengsiGateNum = 0;
  samsaraResult?: Instance<9>;
  worldBossResult?: Instance<9>;
  lunhuitaData?: Reply<typeof LunhuitaModel, 2>;

  holyLandList: Record<number, Land> = {};
  toDayScore = 0;
  rewardCount = 0;

  // Fields with entries of their own: those of gold and the world garden. Bosses by monster.
  goldBossNum = 0;
  goldBossDayNum = 0;
  /**
   * Replaced whole by reply 3 and patched boss by boss by reply 5, while `goldBossDic` changes by
   * reply 4 alone. The world garden pair works the same way.
   */
  goldBossInfo: Record<number, Field<5>> = {};
  goldBossDic: Record<number, Field<5>> = {};
  worldGardenBossNum = 0;
  worldGardenBossDayNum = 0;
  worldGardenBossInfo: Record<number, Field<5>> = {};
  worldGardenBossDic: Record<number, Field<5>> = {};
  kuafuyjDic: Record<number, OnMap<52>> = {};
  kuafuyjNumb = 0;

  /** How the last floor of the samsara tower ended. */
  samsaraStage?: Reply<typeof LunhuitaModel, 7>;
  // Rankings of damage.
  rankData?: Reply<typeof GradbossModel, 2>;
  worldBossHurtRank?: Reply<typeof WorldBossModel, 1>;
  worldBossResultHurtRank?: Reply<typeof WorldBossModel, 2>;
  hongHuangBossRankData: Record<number, OnMap<84>['rankBeanList'] | undefined> = {};

  setDuplicateCount(counts: Instance<61>): void {
    // Merges: an instance that the reply doesn't mention keeps its earlier count. That is why
    // `updateDuplicateCount` can pass a list of one.
    for (const { key, value } of present(counts)) this.dupCountData[key] = value;
    this.sendNotif(512);
  }

  updateDuplicateCount(count: Instance<45>): void {
    this.setDuplicateCount([count]);
  }

  setPersonalBossData(bosses: Instance<43>): void {
    for (const boss of present(bosses)) this.personalBossList[boss.duplicateId] = boss;
    this.sendNotif(493);
  }

  checkPersonalBossHint(): boolean {
    // A boss counts only if both hold at once: tries are left and its instance's condition is met.
    return Object.values(this.personalBossList).some(
      ({ duplicateId, count }) => count > 0 && canEnter(duplicateId),
    );
  }

  setFairylandBossDic({ leftCount, dayBuyNum, bossList }: Instance<46>): void {
    this.fairylandLeftCount = leftCount;
    this.fairylandDayBuyNum = dayBuyNum;
    // Comes after the two plain fields, so that whoever reacts to CHANGED finds all three values
    // from the same reply.
    this.keep('fairylandBossDic', bossList, CHANGED);
  }

  /**
   * Written as arrow fields, these setters keep their `this` when handed over as callbacks.
   */
  setSamsaraData = (result: Instance<9>): void => this.keep('samsaraResult', result, CHANGED);
  setWorldBossData = (result: Instance<9>): void => this.keep('worldBossResult', result, CHANGED);

  setHolyLandInfo({ toDayScore, rewardCount, holyLandList }: Reply<typeof HolyLandModel, 1>): void {
    this.toDayScore = toDayScore;
    this.rewardCount = rewardCount;
    // The record is rebuilt from this reply, so lands it leaves out disappear; if an id came
    // twice, the later entry would stand.
    const lands = present(holyLandList).map((land) => [land.duplicateId, land]);
    this.keep('holyLandList', Object.fromEntries(lands), 492);
  }

  /** Only lands that are listed already change. */
  updateHolyLandList(land: Land): void {
    // A land that isn't listed is not stored, yet the notification still goes out with it.
    if (this.holyLandList[land.duplicateId]) this.holyLandList[land.duplicateId] = land;
    this.sendNotif(492, land);
  }

  /** Some land can still be entered today. */
  checkHolyLandHint(): boolean {
    return Object.values(this.holyLandList).some(
      ({ duplicateId, leftCount }) => leftCount > 0 && canEnter(duplicateId),
    );
  }

  updateGoldBossNum({ leftCount, dayCount }: Field<1>): void {
    this.goldBossNum = leftCount;
    this.keep('goldBossDayNum', dayCount, CHANGED);
  }

  setGoldBossInfo = (bosses: Field<3>): void => this.keep('goldBossInfo', byMonster(bosses), CHANGED);
  setGoldBossDic = (bosses: Field<4>): void => this.keep('goldBossDic', byMonster(bosses), CHANGED);
  /**
   * Copies the record and swaps one entry. Unlike `updateHolyLandList`, it also adds a boss that
   * was not listed before.
   */
  updateGoldBossInfo = (boss: Field<5>): void =>
    this.keep('goldBossInfo', { ...this.goldBossInfo, [boss.monsterId]: boss }, CHANGED);

  updateWorldGardenBossNum({ leftCount, dayCount }: Field<1>): void {
    this.worldGardenBossNum = leftCount;
    this.keep('worldGardenBossDayNum', dayCount, CHANGED);
  }

  setWorldGardenBossInfo = (bosses: Field<3>): void =>
    this.keep('worldGardenBossInfo', byMonster(bosses), CHANGED);
  /**
   * Despite the similar names, this fills `worldGardenBossDic`, whereas `updateWorldGardenInfo`
   * patches `worldGardenBossInfo`.
   */
  setWorldGardenInfo = (bosses: Field<4>): void =>
    this.keep('worldGardenBossDic', byMonster(bosses), CHANGED);
  updateWorldGardenInfo = (boss: Field<5>): void =>
    this.keep('worldGardenBossInfo', { ...this.worldGardenBossInfo, [boss.monsterId]: boss }, CHANGED);

  updateKuafuyjInfo = (ruins: OnMap<50>): void => this.keep('kuafuyjDic', byMonster(ruins), CHANGED);
  updateKuafuyjNum = (count: number): void => this.keep('kuafuyjNumb', count, CHANGED);
  /**
   * Stores one ruin under its monster and returns nothing, whatever the name suggests; the other
   * ruins stay as they were.
   */
  getKuafuyjInfo = (ruin: OnMap<52>): void =>
    this.keep('kuafuyjDic', { ...this.kuafuyjDic, [ruin.monsterId]: ruin }, CHANGED);

  updateWorldBossHurtRank = (ranking: Reply<typeof WorldBossModel, 1>): void =>
    this.keep('worldBossHurtRank', ranking, 557);

  showWorldBossClosePanel(ranking: Reply<typeof WorldBossModel, 2>): void {
    // The ranking is stored before the window is shown, so it is already there when the window
    // opens.
    this.worldBossResultHurtRank = ranking;
    uim.show(WORLD_BOSS_RESULT);
  }

  setHongHuangBossRankData({ monsterCfgId, rankBeanList }: OnMap<84>): void {
    // A reply with monster id 0 is ignored. Otherwise the monster's former ranking is replaced
    // whole, and no notification is sent from here.
    if (monsterCfgId) this.hongHuangBossRankData[monsterCfgId] = rankBeanList;
  }

  getHongHuangBossRankData(monsterCfgId: number): OnMap<84>['rankBeanList'] | undefined {
    return this.hongHuangBossRankData[monsterCfgId];
  }

  setLunHuiTaData = (tower: Reply<typeof LunhuitaModel, 2>): void => this.keep('lunhuitaData', tower, 630);

  setLunHuiTaInfo(code: number): void {
    // Only codes 1 and 3 have a text; any other code passes without a notice.
    const refusal = refusals[code];
    if (refusal) ncm.err(refusal);
  }

  /** A floor of the samsara tower has ended. */
  finishStage(stage: Reply<typeof LunhuitaModel, 7>): void {
    this.keep('samsaraStage', stage, 631);
  }
}

/**
 * For an id without a row, `checkCondition` receives undefined and its answer decides.
 */
const canEnter = (duplicateId: number): boolean => checkCondition(cm.duplicate[duplicateId]?.condition);

/**
 * Turns a list into a record, dropping null entries: [{ monsterId: 7 }, null] becomes one entry
 * under 7. With a repeated monster the last one wins.
 */
const byMonster = <T extends { monsterId: number }>(bosses: readonly (T | null)[]): Record<number, T> =>
  Object.fromEntries(present(bosses).map((boss) => [boss.monsterId, boss]));
