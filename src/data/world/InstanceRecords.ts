/*
 * Holds what the server last said about the running instance, the shared maps, the two-sided
 * battle and digging, in plain fields that windows read. A setter hands its value to keep, which
 * writes the field and then, if given a number, sends that notification. The monster panels and
 * the dig counts per player skip keep, because they go into records as well as or instead of a
 * single field. forgetRun clears the counts of one run, here and in other objects under gd, and
 * its caller decides when a new run has begun.
 */
import type { Reply } from '#net/defineModel';
import type { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { Group79Model } from '#net/models/Group79Model';
import type { LandTreasureModel } from '#net/models/LandTreasureModel';
import type { LingLongTowerModel } from '#net/models/LingLongTowerModel';
import type { MapModel } from '#net/models/MapModel';
import type { PlayModel } from '#net/models/PlayModel';
import type { SlaveModel } from '#net/models/SlaveModel';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

/**
 * Each alias picks one reply of a model by its number, so OnMap<80> is the type of reply 80 of
 * MapModel, and a number that the model lacks fails to compile.
 */
type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type Instance<N extends keyof (typeof DuplicateModel)['replies']> = Reply<typeof DuplicateModel, N>;
type Play<N extends keyof (typeof PlayModel)['replies']> = Reply<typeof PlayModel, N>;
type Battle<N extends keyof (typeof Group79Model)['replies']> = Reply<typeof Group79Model, N>;
type Tower<N extends keyof (typeof LingLongTowerModel)['replies']> = Reply<typeof LingLongTowerModel, N>;

/** What the server tells of instances and battles, kept for the windows that show it. */
export class InstanceRecords extends DataBase {
  // The running instance.
  cfgId = 0;
  uniqueId: Long | undefined;
  createTime = 0;
  endTime = 0;
  /** 1 running, 2 over. */
  dupstate = 0;
  monsterCountInfo: Instance<1>['monsterCountInfo'] = [];
  playerMonsterArr: Instance<7> = [];
  jianjiMonsterInfo: Instance<23> | undefined;
  monsterWaveInfo: Reply<typeof DailyduplicateModel, 3> | undefined;
  /** The lord of the floor has fallen. */
  lordBeaten = false;
  defendCityInfo: Instance<28> | undefined;
  defendCityGuys: Record<string, Long> = {};
  ymsyRewardState = 0;
  fmpkRankInfo: Instance<57> = [];
  pkStartTime = 0;
  jiqingpaodianData: Instance<76> = [];
  liangongfangKillNum = 0;
  nmgzInfo = 0;
  nmgzReward = 0;
  nmgzBossState = 0;
  ymsyInfo = 0;
  ymsyBossState = 0;
  /**
   * The fields without an initial value stay undefined until their first reply is stored, so
   * readers have to cope with that.
   */
  zombieHunter: Instance<56> | undefined;
  lltData: Tower<5> | undefined;
  lltDice: Tower<6> | undefined;
  lltCircle: Tower<7> | undefined;
  lltReward: Tower<9> | undefined;

  // Maps that many play together.
  dumTimes = 0;
  dreamlandTime = 0;
  mapPlayRemainTime = 0;
  guwuTime = 0;
  guwuTimes = 0;
  hurtBossRank: Play<31> = [];
  /** Who owns a monster, by its unique id; the last one named. */
  ownerDic: Record<string, { ownerId: Long; name: string }> = {};
  ownerData: OnMap<22> | null = null;
  monsterPanelInfo: OnMap<80> | undefined;
  monsterPanelInfo2: Record<number, OnMap<80>> = {};
  miGongBossState: OnMap<78> = [];
  kuangmaiInfo: OnMap<89> | undefined;
  lsTreasureOwner: Reply<typeof LandTreasureModel, 1> | undefined;
  lsJifen = 0;
  receivedId = 0;

  // The battle of two sides.
  enemyArr: readonly Long[] = [];
  biqiRankData: Battle<4> = [];
  biqiRank = 0;
  biqiScore = 0;
  biqiKill = 0;
  biqiMyGroup = 0;
  biqiBossTime = 0;
  biqiBuffTime = 0;
  nowSkillCount = 0;

  // Digging and gathering.
  miningInfo: OnMap<43> | null = null;
  miningTargetUid: Long | null = null;
  treasurePoint: OnMap<45> | undefined;
  /** Server millisecond at which the hero may dig again. */
  digCd = 0;
  diging = false;
  cbtRunning = false;
  digCrystal: OnMap<64> | undefined;
  digCrystalLeftCount = 0;
  playerDigCrystal: Record<string, number> = {};

  // What the map lends to the hero.
  mapskillid = 0;
  mapskillLevel = 0;
  SlaveState = 0;
  Slaveinfo: Reply<typeof SlaveModel, 2> | undefined;
  /** The server second at which the dead pet lives again. */
  slaveReliveTime = 0;
  tongTianTeQuanUIPos = false;

  /** Stores a value and tells the windows that show it. */
  keep<K extends keyof this>(field: K, value: this[K], notification?: number, data: unknown = value): void {
    // The field is written before the notification goes out, so a listener that reads it back
    // already sees the new value.
    this[field] = value;
    // Without a number, or with 0, the value is stored silently. There is no comparison with the
    // old value, so storing the same one again notifies again.
    if (notification) this.sendNotif(notification, data);
  }

  /** Another instance begins: what was counted in the last one is over. */
  forgetRun(): void {
    // Only the fields named here are reset. The others, such as cfgId, the times and the lltData
    // group, keep their values until something stores new ones.
    this.jianjiMonsterInfo = this.monsterWaveInfo = undefined;
    this.liangongfangKillNum = this.biqiKill = 0;
    this.lordBeaten = false;
    gd.cangbaotu.cbtBossState = 0;
    gd.bossMaps.rankData = gd.bossMaps.worldBossHurtRank = undefined;
  }

  updateMonsterPanelInfo(info: OnMap<80>): void {
    this.monsterPanelInfo = info;
    // The record keeps one panel per map while monsterPanelInfo holds just the newest. After
    // panels for maps 7 and 9, the field shows 9 and the record still has both; a second panel for
    // 7 replaces the first.
    this.monsterPanelInfo2[info.mapId] = info;
    this.sendNotif(Notif.TIMED_MONSTERS, info);
  }

  updatePlayerDigCrystal({ lid, count }: OnMap<66>): void {
    // Ids become text because record keys are strings. The new count replaces the old one and
    // isn't added to it: 3 followed by 2 leaves 2. No notification is sent.
    this.playerDigCrystal[lid.toString()] = count;
  }

  setDigCrystal(info: OnMap<64>): void {
    this.keep('digCrystal', info);
  }

  setDigCrystalLeftCount(count: number): void {
    this.keep('digCrystalLeftCount', count);
  }

  updateMiGongBossState(bosses: OnMap<78>): void {
    this.keep('miGongBossState', bosses, 543);
  }

  updateKuangMaiInfo(info: OnMap<89>): void {
    this.keep('kuangmaiInfo', info, 781);
  }

  getNMGZInfo(value: number): void {
    this.keep('nmgzInfo', value);
  }

  getNMGZReward(value: number): void {
    this.keep('nmgzReward', value);
  }

  getNMGZBossState(state: number): void {
    this.keep('nmgzBossState', state);
  }

  getYMSYInfo(value: number): void {
    this.keep('ymsyInfo', value);
  }

  getYMSYBossState(state: number): void {
    this.keep('ymsyBossState', state);
  }

  updateZombieHunter(hunter: Instance<56>): void {
    this.keep('zombieHunter', hunter, 517);
  }

  setHurtBossRank(ranking: Play<31>): void {
    this.keep('hurtBossRank', ranking);
  }

  /**
   * Shares number 505 with setGuwuAllCount, and both send a bare number, so a listener can't tell
   * from the data which of the two fields changed.
   */
  getGuwuTime(time: number): void {
    this.keep('guwuTime', time, 505);
  }

  setGuwuAllCount(count: number): void {
    this.keep('guwuTimes', count, 505);
  }

  setNowSkillCount(count: number): void {
    this.keep('nowSkillCount', count, 471);
  }

  updateLLT(tower: Tower<5>): void {
    this.keep('lltData', tower, 538);
  }

  onLLTDiceResult(dice: Tower<6>): void {
    this.keep('lltDice', dice, 540);
  }

  updateLLTCircle(wheel: Tower<7>): void {
    this.keep('lltCircle', wheel, 539);
  }

  updatelltReward(rewards: Tower<9>): void {
    this.keep('lltReward', rewards, 542);
  }
}
