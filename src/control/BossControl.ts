/*
 * Sorts the replies about bosses into the data for field bosses, drops and boss maps, and decides
 * when a window may call the player to a boss. A death and a return both set the boss's state; a
 * return then passes through several conditions before the window opens. The anger check follows
 * the handlers of the replies it depends on.
 */
import { Die } from '#data/boss/BossData';
import { BossModel } from '#net/models/BossModel';
import { GoldBossModel } from '#net/models/GoldBossModel';
import { LunhuitaModel } from '#net/models/LunhuitaModel';
import { PlayModel } from '#net/models/PlayModel';
import { WorldBossModel } from '#net/models/WorldBossModel';
import { WorldGardenModel } from '#net/models/WorldGardenModel';
import { comesUnasked } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { Control } from './Control';

/**
 * The window that calls the player to a boss.
 */
const BOSS_WINDOW = 854;
/**
 * The class of map on which the player can be called; on others a returning boss opens no window.
 */
const FIELDS = 1;
/** Bosses of this kind of map never call for the player. */
const QUIET_KIND = 3;
/** What the main screen is busy with. */
const Screen = { Free: 0, Open: 3 } as const;
/**
 * The value of operateBool that keeps the player from being free, looked at only while the main
 * screen is in state 0.
 */
const BUSY = 2;

/** Bosses: of the fields, of their own maps and of events. */
export class BossControl extends Control {
  constructor() {
    super();
    this.pass(PlayModel, 'boss', {
      10: 'updateARPGBoss',
      15: 'setArpgBossSetInfo',
      21: 'updateCount',
      22: 'unionZhaohuan',
      25: 'updateBossHp',
      38: 'teamZhaoHuan',
      46: 'updateReliveSet',
    });
    this.pass(BossModel, 'bossDrops', {
      3: 'setAllBossDropCount',
      4: 'updateBossDropCount',
      5: 'setAllBossAddDropCount',
      6: 'updateAllBossAddDropCount',
      16: 'updateAffiliationNum',
    });
    this.pass(GoldBossModel, 'bossMaps', {
      1: 'updateGoldBossNum',
      3: 'setGoldBossInfo',
      4: 'setGoldBossDic',
      5: 'updateGoldBossInfo',
    });
    this.pass(WorldGardenModel, 'bossMaps', {
      1: 'updateWorldGardenBossNum',
      3: 'setWorldGardenBossInfo',
      4: 'setWorldGardenInfo',
      5: 'updateWorldGardenInfo',
    });
    this.pass(WorldBossModel, 'bossMaps', { 1: 'updateWorldBossHurtRank', 2: 'showWorldBossClosePanel' });
    this.pass(LunhuitaModel, 'bossMaps', { 2: 'setLunHuiTaData', 4: 'setLunHuiTaInfo', 7: 'finishStage' });
    this.on(PlayModel, {
      16: revive,
      19: (mapPlayId) => {
        gd.boss.setDieState(mapPlayId, Die.DEAD);
        // Hides the window only if the dead boss is the one that the boss data currently points
        // to.
        if (mapPlayId === gd.boss.mapPlayId) uim.hide(BOSS_WINDOW);
      },
      26: () => ncm.showkfyjTime(),
      47: (mapPlayId) => void uim.show(BOSS_WINDOW, { data: mapPlayId, args: [] }),
    });
    // For reply 16 this runs after revive, so the check already sees the boss alive.
    this.after(PlayModel, [10, 15, 16, 19], ({ rewardDots }) => rewardDots.checkArpgBossAnger());
    this.after(GoldBossModel, [1], ({ rewardDots }) => rewardDots.checkGoldBattleFieldCan());
  }
}

/** A boss is alive again: a player who is free hears of it, if he wants to. */
function revive(mapPlayId: number): void {
  const { boss, map, player, inst } = gd;
  // Recorded before any condition, so the state is right even when no window opens.
  boss.setDieState(mapPlayId, Die.ALIVE);
  const returned = boss.arpgBossInfoDic[mapPlayId];
  // A boss without an entry has no map kind to judge by, so nothing is shown.
  if (!returned) return;
  // State 3 is free whatever operateBool says; state 0 with operateBool 2 is not, and neither is
  // any other state.
  const isFree =
    player.mainUIState === Screen.Open || (player.mainUIState === Screen.Free && inst.operateBool !== BUSY);
  const kind = returned.mapcfg.mapType;
  // Kinds listed in popMPTypeArr are left out as well as kind 3.
  const isLoud = kind !== QUIET_KIND && !boss.popMPTypeArr.includes(kind);
  if (map.config.cls !== FIELDS || !isFree || !isLoud) return;
  if (!boss.checkCanShowDialog(mapPlayId) || !boss.isbossRemin) return;
  const window = uim.show(BOSS_WINDOW, { data: mapPlayId, args: [boss.Play_Arpg] });
  // Marks only a window that opened by itself here; the one shown for reply 47 is not marked.
  if (window) comesUnasked(window);
}
