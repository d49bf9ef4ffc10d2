import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { offerSummons } from '#logic/maps/summons';
import type { Reply } from '#net/defineModel';
import type { PlayModel } from '#net/models/PlayModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Play<N extends keyof (typeof PlayModel)['replies']> = Reply<typeof PlayModel, N>;

/** A boss on a map that many share. */
export interface Mapplayinfo {
  mapcfg: (typeof cm.mapPlay)[number];
  hp: number;
  hpTotal: number;
  /** 0 alive, 1 dead. */
  dieState: number;
  ownerName: string;
  /** How many fight it. */
  num: number;
  forgeryId: number;
}

export const Die = { ALIVE: 0, DEAD: 1 } as const;

/** The bosses of the fields with their challenges, and what the windows of bosses remember. */
export class BossData extends DataBase {
  /** The bosses by their rows of `mapPlay`, and by the same: seconds until each returns, and the player's switches. */
  arpgBossInfoDic: Record<number, Mapplayinfo | undefined> = {};
  arpgBossTimeDic: Record<number, number | undefined> = {};
  arpgBossSetDic: Record<number, number | undefined> = {};
  arpgBossAutoDic: Record<number, number | undefined> = {};
  bossDoubleDic: Record<number, number> = {};
  /** By kind of play: challenges, and seconds until one more comes. */
  arpgMapInfo: Record<number, { curNum: number; maxNum: number } | undefined> = {};
  arpgMapTimeDic: Record<number, number | undefined> = {};
  /** Kinds of bosses whose return is announced. */
  reliveSet: number[] = [];
  /** A boss that is back may open its window. */
  isbossRemin = true;

  // The window of field bosses: how it is opened for one, whose it is, and for which kinds of play it stands.
  readonly Play_Arpg = 1;
  readonly Boss_page_Yw = 1;
  mapPlayId = 0;
  mapPlayType = 0;
  popMPTypeArr: number[] = [];
  /** The tab that the boss window opens on, if it isn't 0; and the one chosen last in the lists. */
  insType = 0;
  bossSel = 1;

  /** The activity column shows its buttons, and shall where no battle needs the room. */
  actBtnState = true;
  oldActBtnState = true;
  gmTreasureFuli = 0;

  private endCounting?: (() => void) | undefined;

  updateARPGBoss(play: Play<10>): void {
    for (const { mapId, hp, totalHp, reliveTime, ...boss } of present(play.bossList)) {
      const mapcfg = cm.mapPlay[mapId];
      if (!mapcfg) continue;
      this.arpgBossInfoDic[mapId] = { ...boss, mapcfg, hp: hp.toNumber(), hpTotal: totalHp.toNumber() };
      this.arpgBossTimeDic[mapId] = reliveTime;
    }
    this.updateCount(play);
  }

  updateCount({ mapType, curNum, maxNum, leftTime }: Play<21>): void {
    this.arpgMapInfo[mapType] = { curNum, maxNum };
    this.arpgMapTimeDic[mapType] = leftTime;
    this.endCounting ??= clock.every(1000, () => this.passSecond(), this);
    this.sendNotif(96, mapType);
  }

  /** What the server has told in seconds runs on until nothing is left of it. */
  private passSecond(): void {
    let runs = false;
    for (const times of [this.arpgBossTimeDic, this.arpgMapTimeDic]) {
      for (const [key, left = 0] of Object.entries(times)) {
        if (left > 0) times[Number(key)] = left - 1;
        runs ||= left > 1;
      }
    }
    if (runs) return;
    this.endCounting?.();
    this.endCounting = undefined;
  }

  /** A boss has died or returned. */
  setDieState(mapPlayId: number, dieState: number): void {
    const boss = this.arpgBossInfoDic[mapPlayId];
    if (!boss) return;
    boss.dieState = dieState;
    if (dieState === Die.ALIVE) this.arpgBossTimeDic[mapPlayId] = 0;
    this.sendNotif(96, boss.mapcfg.mapType);
  }

  setArpgBossSetInfo(settings: Play<15>): void {
    for (const { mapId, follow, auto } of present(settings)) {
      this.arpgBossSetDic[mapId] = follow;
      this.arpgBossAutoDic[mapId] = auto;
    }
    this.sendNotif(97);
  }

  updateBossHp({ mapId, hp, totalHp }: Play<25>): void {
    const boss = this.arpgBossInfoDic[mapId];
    if (boss) {
      boss.hp = hp.toNumber();
      boss.hpTotal = totalHp.toNumber();
      boss.dieState = boss.hp > 0 ? Die.ALIVE : Die.DEAD;
    }
    this.sendNotif(98, mapId);
  }

  updateReliveSet(kinds: Play<46>): void {
    this.reliveSet = kinds;
    this.sendNotif(97);
  }

  getBossListByType(mapType: number): Mapplayinfo[] {
    return present(Object.values(this.arpgBossInfoDic)).filter(({ mapcfg }) => mapcfg.mapType === mapType);
  }

  /** The player wants to hear of this boss and can challenge it. */
  checkCanShowDialog(mapPlayId: number): boolean {
    const boss = this.arpgBossInfoDic[mapPlayId];
    if (!boss || !this.arpgBossSetDic[mapPlayId]) return false;
    const challenges = this.arpgMapInfo[boss.mapcfg.mapType];
    return challenges?.curNum !== 0 && checkCondition(boss.mapcfg.condition);
  }

  getmonsterHp(monsterId: number): number {
    const bosses = present(Object.values(this.arpgBossInfoDic));
    return bosses.find(({ mapcfg }) => mapcfg.monsterId === monsterId)?.hp ?? 0;
  }

  unionZhaohuan = (summons: Play<22>): void => this.follow('行会成员', summons);
  teamZhaoHuan = (summons: Play<38>): void => this.follow('队友', summons);

  private follow(who: string, summons: Play<22>): void {
    if (!summons.roleId.equals(gd.player.uid)) offerSummons(who, summons);
  }
}
