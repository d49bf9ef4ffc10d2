/*
 * Tracks the instance that is running. begin takes the start reply, clears the old counts if the
 * id is a different one, then fills in the new state and announces it. The other setters store
 * single replies through the inherited keep, and tongTianTaHint derives its answer from the stored
 * lltReward.
 */
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { LingLongTowerModel } from '#net/models/LingLongTowerModel';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

type Instance<N extends keyof (typeof DuplicateModel)['replies']> = Reply<typeof DuplicateModel, N>;
type Tower<N extends keyof (typeof LingLongTowerModel)['replies']> = Reply<typeof LingLongTowerModel, N>;

/** The instance that runs: its time, and what is counted in it. */
export class RunningData extends DataBase {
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
  zombieHunter: Instance<56> | undefined;
  lltData: Tower<5> | undefined;
  lltDice: Tower<6> | undefined;
  lltCircle: Tower<7> | undefined;
  lltReward: Tower<9> | undefined;

  begin({ instnceId: uniqueId, ...start }: Instance<1>): void {
    // This must come before uniqueId is overwritten below. With no id yet, the optional call
    // yields undefined, so the first instance also clears the counts; a repeated start of the same
    // one keeps them.
    if (!this.uniqueId?.equals(uniqueId)) this.forgetRun();
    const { cfgId, createTime, endTime, monsterCountInfo } = start;
    // Writes six fields in one go, so listeners get a single notification once they all agree.
    // Only the picked fields are copied, not the whole reply.
    Object.assign(this, { uniqueId, cfgId, createTime, endTime, monsterCountInfo, dupstate: 1 });
    this.sendNotif(769);
  }

  /** Another instance begins: what was counted in the last one is over. */
  private forgetRun(): void {
    this.jianjiMonsterInfo = this.monsterWaveInfo = undefined;
    this.liangongfangKillNum = 0;
    // The kill count belongs to the biqi object, so it is reset through the callback; void drops
    // the result of the assignment.
    withAll(({ biqi }) => void (biqi.biqiKill = 0));
    this.lordBeaten = false;
    gd.cangbaotu.cbtBossState = 0;
    gd.bossMaps.rankData = gd.bossMaps.worldBossHurtRank = undefined;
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

  /** Whether a floor of the tower can be claimed. */
  tongTianTaHint(): boolean {
    // Before any reply the defaults give layer 0 and an empty list, so the hint is false.
    const { canLayer = 0, rewardedLayers = [] } = this.lltReward ?? {};
    // With canLayer 5, rewardedLayers [1, 2] gives true and [1, 2, 5] gives false.
    return canLayer > 0 && !rewardedLayers.includes(canLayer);
  }
}
