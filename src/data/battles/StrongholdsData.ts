/*
 * Keeps the latest server replies for three kinds of battle and tells observers of each change by
 * a numbered notification. Most update methods store one reply and then notify, so an observer
 * that reads the fields finds the new values. The methods for the progress ring store nothing:
 * they signal gd.arpgInst, which the main screen listens to. Some fields have two sources, such as
 * the match states, and there the reply that comes last wins.
 */
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import type { GamepvpModel } from '#net/models/GamepvpModel';
import type { PvpShabakeModel } from '#net/models/PvpShabakeModel';
import type { StayPointModel } from '#net/models/StayPointModel';
import { gd } from '#registry';
import { Notif } from '../Notif';
import { DataBase } from '../DataBase';
import { DaKuafuType } from './HonourBattleData';

type Canyon<N extends keyof (typeof CanyonHegemonyModel)['replies']> = Reply<typeof CanyonHegemonyModel, N>;
type Stay<N extends keyof (typeof StayPointModel)['replies']> = Reply<typeof StayPointModel, N>;
type War<N extends keyof (typeof PvpShabakeModel)['replies']> = Reply<typeof PvpShabakeModel, N>;
type Player = NonNullable<Canyon<6>['playerInfoBeans'][number]>;

/** Battles for places: strongholds, spots to stay on, and the castle of several servers. */
export class StrongholdsData extends DataBase {
  /**
   * Keyed by npcId and filled by merging, so it can hold strongholds from several replies.
   */
  strongholdarr: Record<number, Canyon<2>> = {};
  qzjdmatchState = 0;
  qzjdPanelInfo?: Canyon<8>;
  qzjdPersonalInfo?: Canyon<9>;
  qzjdtotalscore?: Canyon<3>;
  qzjdMyscore = 0;
  qzjdrolearr: Record<string, Player> = {};
  /**
   * The player's own row from the last ranking that listed him; undefined until one does.
   */
  qzjdmayinfo?: Player | undefined;
  /** Kills made, and those that were rewarded. */
  nowqzjdkillnum = 0;
  qzjdgetkillnum = 0;
  allRoleInMap: NonNullable<Canyon<15>[number]>[] = [];

  paodianinfo: Stay<3> = [];
  paodiancountinfo?: Stay<5>;
  paodiantimes = 0;
  jqzdrolearr: Record<string, NonNullable<Stay<8>[number]>> = {};
  nowjqpdkillnum = 0;
  jqpdgetkillnum = 0;

  qxzlMatchState = 0;
  qxzlMatchTeamArr: War<11> = [];
  qxzlGetRewardArr: number[] = [];
  qxzlCtrlPanelInfo?: War<9>;

  /**
   * Handles two kinds of match; a reply about another kind changes nothing here and returns before
   * the notification.
   */
  updateMatchState({ matchType, state }: Reply<typeof GamepvpModel, 2>): void {
    if (matchType === DaKuafuType.qdjd) this.qzjdmatchState = state;
    else if (matchType === DaKuafuType.dqpd) {
      // The order of the spread matters: zeros first, then what is known, then the new state.
      // Before the panel has come, state 3 gives leftCount 0, score 0, state 3; afterwards only
      // the state is replaced.
      this.paodiancountinfo = { leftCount: 0, score: 0, ...this.paodiancountinfo, state };
    } else return;
    this.sendNotif(271);
  }

  updateAllStrongHoldInfo(strongholds: Canyon<1>): void {
    // Strongholds that the reply leaves out keep their earlier entry, which is what lets
    // updateStrongHoldInfo pass a list of one.
    for (const stronghold of present(strongholds)) this.strongholdarr[stronghold.npcId] = stronghold;
    this.sendNotif(293);
  }

  updateStrongHoldInfo(stronghold: Canyon<2>): void {
    this.updateAllStrongHoldInfo([stronghold]);
  }

  updateStrongHoldToTalScore(scores: Canyon<3>): void {
    this.qzjdtotalscore = scores;
    this.sendNotif(293);
  }

  updateStrongHoldMyScore(score: Canyon<4>): void {
    this.qzjdMyscore = score;
    this.sendNotif(294);
  }

  updateQzjdPanelInfo(panel: Canyon<8>): void {
    this.qzjdPanelInfo = panel;
    // The panel brings the match state too, so it overwrites the one from updateMatchState and
    // sends the same notification.
    this.qzjdmatchState = panel.matchState;
    this.sendNotif(271);
  }

  updateQzjdPersonalInfo(own: Canyon<9>): void {
    this.qzjdPersonalInfo = own;
    this.sendNotif(294);
  }

  updateQzjdRankInfo({ playerInfoBeans, end }: Canyon<6>): void {
    const players = present(playerInfoBeans);
    // Built anew each time, so players missing from this ranking disappear, unlike in
    // strongholdarr.
    this.qzjdrolearr = Object.fromEntries(players.map((player) => [keyOf(player.rid), player]));
    const own = this.qzjdrolearr[keyOf(gd.player.uid)];
    // When the ranking does not list the player, his former row and kill count stay as they were.
    if (own) {
      this.qzjdmayinfo = own;
      this.nowqzjdkillnum = own.killCount;
    }
    this.sendNotif(296, end);
  }

  updateAllPlayerInMap(players: Canyon<15>): void {
    this.allRoleInMap = present(players);
    this.sendNotif(Notif.BATTLE_PLAYERS);
  }

  updateQzjdGetReward(kills: Canyon<17>): void {
    this.qzjdgetkillnum = kills;
    this.sendNotif(300);
  }

  updateQzjdKillNum(kills: Canyon<18>): void {
    this.nowqzjdkillnum = kills;
    this.sendNotif(299);
  }

  /** The hero takes a stronghold, or holds one down. */
  startAddProcess({ targetProcess, process, belong }: Canyon<10>): void {
    this.closeAddProcess();
    // The reply counts in milliseconds, the ring in seconds: a target of 8000 with 3000 done gives
    // a total of 8 and 5 left.
    gd.arpgInst.sendNotif(397, {
      typeStr: belong === 0 ? '占领中' : '镇压中',
      totalTime: targetProcess / 1000,
      limitTime: (targetProcess - process) / 1000,
      callback: null,
    });
  }

  closeAddProcess(): void {
    gd.arpgInst.sendNotif(398);
  }

  /** The hero takes a spot: `end` is the server millisecond at which it is his. */
  updateAddProcessInSP(end: Stay<1>): void {
    this.updateStopAddProcessInSP();
    // Rounded up, so 4.1 seconds left show as 5. The reply names only the end, not the start, so
    // the total equals what is left and the ring starts full.
    const seconds = Math.ceil((end - serverNow()) / 1000);
    gd.arpgInst.sendNotif(399, { typeStr: '', totalTime: seconds, limitTime: seconds, callback: null });
  }

  updateStopAddProcessInSP(): void {
    gd.arpgInst.sendNotif(400);
  }

  updateInfoInSP(spots: Stay<3>): void {
    this.paodianinfo = spots;
    this.sendNotif(438);
  }

  updateStayPointPanelInfo(panel: Stay<5>): void {
    this.paodiancountinfo = panel;
    this.sendNotif(439);
  }

  updateStayPointtimesInfo(times: Stay<7>): void {
    this.paodiantimes = times;
    this.sendNotif(440);
  }

  updateStayPointPlayersInfo(players: Stay<8>): void {
    this.jqzdrolearr = Object.fromEntries(present(players).map((player) => [keyOf(player.rid), player]));
    // Shares 438 with updateInfoInSP, so observers cannot tell from the id whether spots or
    // players changed.
    this.sendNotif(438);
  }

  updateJqzdGetReward(kills: Stay<10>): void {
    this.jqpdgetkillnum = kills;
    this.sendNotif(442);
  }

  updateJqzdKillNum(kills: Stay<11>): void {
    this.nowjqpdkillnum = kills;
    this.sendNotif(441);
  }

  updateQxzlMatchState(state: War<3>): void {
    this.qxzlMatchState = state;
    this.sendNotif(443);
  }

  updateQxzlPanelInfo(state: War<6>): void {
    // The same field as in updateQxzlMatchState, but announced as 444, which the guild list uses
    // too.
    this.qxzlMatchState = state;
    this.sendNotif(444);
  }

  updateQxzlUnionListInfo(guilds: War<11>): void {
    this.qxzlMatchTeamArr = guilds;
    this.sendNotif(444);
  }

  updateQxzlGetRewardList(rewards: War<8>): void {
    this.qxzlGetRewardArr = rewards;
    this.sendNotif(446);
  }

  updateQxzlCtrlPanelInfo(panel: War<9>): void {
    this.qxzlCtrlPanelInfo = panel;
    this.sendNotif(445);
  }
}
