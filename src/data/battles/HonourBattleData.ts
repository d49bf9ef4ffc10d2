/*
 * Holds the state of the arena and the battlefield of honour as the server reports it, and opens
 * or closes the windows that go with it. Replies are stored, often indexed by player through
 * keyOf, before a notification goes out. The own camp is shared state: rankings and the list of
 * players set it, and the arena result is judged by it. Matching runs through one reply for both
 * contests, while the choice of skills is gathered over several replies and cleared when a new
 * list of players arrives.
 */
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { RoleModel } from '#net/models/RoleModel';
import { cm, emIns, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { ARENA_CLASS } from '../world/ArpgInstanceData';
import { isReady } from '../shapes/claims';
import { arenaChests } from './arenaChests';

type Arena<N extends keyof (typeof GamepvpModel)['replies']> = Reply<typeof GamepvpModel, N>;
type Contribution = NonNullable<Arena<7>[number]>;
type Fighter = NonNullable<Arena<21>['duplicateInfoBean'][number]>;
type Choice = NonNullable<Arena<38>[number]>;
type RankRow = NonNullable<(typeof cm.xiuluoduanwei)[number][number]>;

/** What players are matched for: battlefield of honour, arena, strongholds, stay points. */
export const DaKuafuType = { ryzc: 1, wzzb: 2, qdjd: 3, dqpd: 4 } as const;

const ARENA_MAPS = [121411, 176003];
/** The hero has no life left and waits in safety for the end. */
const OUT_OF_LIVES = 282;
const MATCHING = 1;
const MATCHING_WINDOW = 582;
const SKILL_WINDOW = 752;
const RESULT_WINDOW = 3201;
/** The setting that remembers the rank which the player has seen; it is on until he is told of a higher one. */
const SEEN_RANK = 3019;

/** The arena between servers and the battlefield of honour. */
export class HonourBattleData extends DataBase {
  panelInfo?: { matchState: number };
  /** The battlefield is open. */
  isopen = 0;
  isover = 0;
  scoreInfo?: Arena<8>;
  /** By contribution; and by player. */
  RankArr: Contribution[] = [];
  rolearr: Record<string, Contribution> = {};
  myCamp = 0;
  myScore = 0;
  myRank = 0;
  buffarr: Record<string, NonNullable<Arena<20>[number]>> = {};
  otherPlayerInfo: NonNullable<Arena<22>[number]>[] = [];
  teamPlayerInfo?: Arena<44>;
  allTeamInfo?: Arena<27>;
  teamInfo?: Arena<32> | undefined;

  /**
   * These zeros let updateMatchState write its state before the first counts have come.
   */
  wzzbCountInfo: Arena<18> = {
    leftBuyCount: 0,
    leftCount: 0,
    matchState: 0,
    playerBean: undefined,
    recoverTime: 0,
    recHis: [],
    todayWinCount: 0,
    todayCount: 0,
  };
  wzzbwinbol = false;
  wzzbFightInfo?: Arena<21>;
  wzzbrolearr: Record<string, Fighter> = {};
  wzzbResultInfo?: Arena<16>;
  wzzbRankInfo?: Arena<25>;
  wzzbHitroys: Arena<42> = [];
  /** The skills that fighters may choose from. */
  myBuffPanelInfo?: Choice | undefined;
  allBuffPanelInfo: Record<string, Choice> = {};
  randombuff = 0;
  /**
   * Filled at the first lookup of a rank and kept from then on.
   */
  private ranks?: Map<number, RankRow>;

  override sendLoginReq(): void {
    GamepvpModel.ins().send17();
  }

  get isWzzbMap(): boolean {
    return ARENA_MAPS.includes(gd.map.curMapId);
  }

  updateMatchState({ matchType, state, beanList }: Arena<2>): void {
    const isArena = matchType === DaKuafuType.wzzb;
    // Other match types share this reply and are left alone.
    if (!isArena && matchType !== DaKuafuType.ryzc) return;
    // Matching for one contest sets the state of the other to 0, so at most one of the two shows a
    // search.
    this.wzzbCountInfo.matchState = isArena ? state : 0;
    // The spread keeps whatever else updatePanelInfo has stored in the panel.
    this.panelInfo = { ...this.panelInfo, matchState: isArena ? 0 : state };
    if (!isArena) return this.sendNotif(271);
    if (state === MATCHING) uim.show(MATCHING_WINDOW);
    this.sendNotif(696, present(beanList));
  }

  updatePanelInfo(panel: Arena<5>): void {
    this.panelInfo = panel;
    this.sendNotif(271);
  }

  updateRankInfo(ranking: Arena<7>): void {
    this.RankArr = present(ranking).sort((a, b) => b.contribution - a.contribution);
    this.rolearr = Object.fromEntries(this.RankArr.map((player) => [keyOf(player.rid), player]));
    this.placeSelf();
    this.sendNotif(272);
  }

  private placeSelf(): void {
    // Gives -1 for a player outside the ranking; the lookup then finds nothing, and camp, score
    // and rank keep their earlier values.
    const place = this.RankArr.findIndex(({ rid }) => rid.equals(gd.player.uid));
    const own = this.RankArr[place];
    if (!own) return;
    this.myCamp = own.camp;
    this.myScore = own.score;
    // Places count from 0 and ranks from 1. This holds because both callers sort by contribution,
    // highest first, before they call.
    this.myRank = place + 1;
  }

  updateScoreInfo(scores: Arena<8>): void {
    this.scoreInfo = scores;
    this.sendNotif(274);
  }

  resultRank({ rankList, enemyScore, selfScore }: Arena<9>): void {
    this.RankArr = present(rankList).sort((a, b) => b.contribution - a.contribution);
    this.placeSelf();
    this.isover = 1;
    // The final scores replace the running ones, so the same field serves during and after the
    // battle.
    this.scoreInfo = { enemyScore, selfScore };
    this.sendNotif(273);
  }

  updateBuffInfo(buffs: Arena<20>): void {
    this.buffarr = Object.fromEntries(present(buffs).map((buff) => [keyOf(buff.rid), buff]));
    this.sendNotif(275);
  }

  updateOtherPlayerInfo(players: Arena<22>): void {
    this.otherPlayerInfo = present(players);
    const own = this.otherPlayerInfo.find(({ playerId }) => playerId.equals(gd.player.uid));
    // updateWzzbResultInfo compares the winner with this camp, so it has to be set before the
    // result arrives. If the player isn't listed, the earlier camp stays.
    if (own) this.myCamp = own.camp;
    // Another fight: nobody has chosen a skill for it yet.
    this.myBuffPanelInfo = undefined;
    this.allBuffPanelInfo = {};
    uim.show(MATCHING_WINDOW);
    this.sendNotif(276);
  }

  updatePiPeiTeamPlayerInfo(team: Arena<44>): void {
    this.teamPlayerInfo = team;
    this.sendNotif(284);
  }

  updateAllTeamInfo(teams: Arena<27>): void {
    this.allTeamInfo = teams;
    // The teams are handed to listeners as they came, while the whole reply stays in the field.
    this.sendNotif(285, teams.PvpTeamBean);
  }

  updateTeamInfo(team: Arena<32>): void {
    this.teamInfo = team;
    this.sendNotif(286);
  }

  updateExitTeam(): void {
    this.teamInfo = undefined;
    this.sendNotif(287);
  }

  updateWzzbCountInfo(counts: Arena<18>): void {
    this.wzzbCountInfo = counts;
    // His search goes on, whatever has become of its window.
    if (counts.matchState === MATCHING && !uim.getUI(MATCHING_WINDOW)) uim.show(MATCHING_WINDOW);
    // Without a player record there is no rank to compare, and the setting stays as it is.
    if (counts.playerBean) rememberRank(counts.playerBean.dan);
    this.sendNotif(277);
  }

  updateWzzbFightInfo(fight: Arena<21>): void {
    this.wzzbFightInfo = fight;
    const fighters = present(fight.duplicateInfoBean);
    this.wzzbrolearr = Object.fromEntries(fighters.map((fighter) => [keyOf(fighter.rid), fighter]));
    // Each fighter is set, not just the bearer, so the flag leaves whoever held it before. A
    // fighter with no entity on the map is skipped.
    for (const { rid } of fighters) emIns.getEntity(keyOf(rid))?.setFlag(rid.equals(fight.qiZhiRid));
    // A truthy exist on the own record is what counts as being out of lives.
    const isOut = this.wzzbrolearr[keyOf(gd.player.uid)]?.exist;
    // Goes out through the instance data, not through this object, and just on maps of the arena's
    // class.
    if (isOut && gd.map.config.cls === ARENA_CLASS) gd.arpgInst.sendNotif(OUT_OF_LIVES);
    this.sendNotif(278);
  }

  updateWzzbResultInfo(result: Arena<16>): void {
    this.wzzbResultInfo = result;
    // Has to be worked out before the result window opens and the notification goes out.
    this.wzzbwinbol = result.winCamp === this.myCamp;
    uim.hide(SKILL_WINDOW);
    uim.show(RESULT_WINDOW);
    this.sendNotif(280);
  }

  updateWzzbRankInfo(ranking: Arena<25>): void {
    this.wzzbRankInfo = ranking;
    this.sendNotif(281);
  }

  updateWzzbHistroy(reports: Arena<42>): void {
    this.wzzbHitroys = reports;
    this.sendNotif(702);
  }

  /** The fight begins with a choice of skills. Who has left its map already is not asked. */
  updateAllBuffPanelInfo(choices: Arena<38>): void {
    if (!emIns.firstPlayer) return;
    const fighters = present(choices);
    // A reply that leaves the player out doesn't wipe the choice already known.
    this.myBuffPanelInfo = fighters.find(({ rId }) => rId.equals(gd.player.uid)) ?? this.myBuffPanelInfo;
    // Choices are merged by player, so one reply may bring just a few fighters and the rest stay.
    // Entries without a name are passed over.
    for (const fighter of fighters) if (fighter.roleName) this.allBuffPanelInfo[keyOf(fighter.rId)] = fighter;
    // Opens the window while the player has selected nothing, and not a second time if it is
    // already up.
    if (!this.myBuffPanelInfo?.select && !uim.getUI(SKILL_WINDOW)) uim.show(SKILL_WINDOW);
    this.sendNotif(301);
  }

  setrandombuff(buffId: number): void {
    this.randombuff = buffId;
  }

  getXiuLuoDuanWeiConfigByID(id: number): RankRow | undefined {
    // The table is nested in two levels, but callers know just a step's id, so the steps are
    // flattened into one map.
    this.ranks ??= new Map(
      Object.values(cm.xiuluoduanwei).flatMap((steps) => Object.values(steps).map((step) => [step.id, step])),
    );
    return this.ranks.get(id);
  }

  /** A chest of today's fights is earned and not taken. */
  XiuLuoDailyRewardHint(): boolean {
    // A chest without a target doesn't count, even if it would be ready.
    return arenaChests().some((chest) => !!chest.target && isReady(chest));
  }
}

/** A higher rank is new to the player; after a fall his ranks are counted from the first again. */
function rememberRank(rank: number): void {
  const setting = gd.setting.settingDic[SEEN_RANK];
  // An unset or zero value counts as rank 1, so a player at the first rank triggers nothing.
  const seen = setting?.value || 1;
  // Without an entry for the setting, or with an unchanged rank, nothing is sent.
  if (!setting || seen === rank) return;
  const isNew = rank > seen;
  // From 3 to 5 this sends on with 5. From 5 down to 3 it sends off with 1; once the setting holds
  // 1, the next counts with rank 3 are a rise again and send on with 3.
  RoleModel.ins().send23(SEEN_RANK, isNew, false, isNew ? rank : 1, 0);
}
