/*
 * Spreads the messages of five models over three stores: `honourbattle`, `strongholds` and
 * `bestOne`. Handlers written here cover what a store method does not, such as flags and extra
 * notifications. Message numbers count per model, so the same number leads to different methods in
 * different calls.
 */
import { BestOneModel } from '#net/models/BestOneModel';
import { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { PvpShabakeModel } from '#net/models/PvpShabakeModel';
import { StayPointModel } from '#net/models/StayPointModel';
import { ActivityRemindManager, gd } from '#registry';
import { Control } from './Control';

const OPEN = 1;

/** Battles of players from several servers: the arena, strongholds, stay points, guild wars and the tournament. */
export class PvpBattleControl extends Control {
  constructor() {
    super();
    this.takeArena();
    this.takeStrongholds();
    this.pass(PvpShabakeModel, 'strongholds', {
      3: 'updateQxzlMatchState',
      6: 'updateQxzlPanelInfo',
      8: 'updateQxzlGetRewardList',
      9: 'updateQxzlCtrlPanelInfo',
      11: 'updateQxzlUnionListInfo',
    });
    this.pass(BestOneModel, 'bestOne', {
      2: 'updateBestOnePanelInfo',
      4: 'updateBestOneRankInfo',
      7: 'updateBestOneKillPanelInfo',
      10: 'updateBestOneKnockOutPanel',
      15: 'updateBestOneAllKnockOutPanel',
      16: 'updateBestOneAreaIdInfo',
      20: 'updateBestOneAllKnockOutPanel2',
    });
    // The handler gets the `bestOne` store as its second parameter instead of reading it from
    // `gd`.
    this.onceAll(BestOneModel, {
      24: (state, { bestOne }) => {
        // The flag is a boolean, while the notification carries the raw number: state 2 stores
        // false and sends 2.
        bestOne.bestoneisopen = state === OPEN;
        bestOne.sendNotif(454, state);
      },
    });
  }

  /**
   * Message 2 of GamepvpModel goes to `updateMatchState` here and again in `takeStrongholds`, so
   * both stores hear of it.
   */
  private takeArena(): void {
    this.pass(GamepvpModel, 'honourbattle', {
      2: 'updateMatchState',
      5: 'updatePanelInfo',
      7: 'updateRankInfo',
      8: 'updateScoreInfo',
      9: 'resultRank',
      16: 'updateWzzbResultInfo',
      18: 'updateWzzbCountInfo',
      20: 'updateBuffInfo',
      21: 'updateWzzbFightInfo',
      22: 'updateOtherPlayerInfo',
      25: 'updateWzzbRankInfo',
      27: 'updateAllTeamInfo',
      32: 'updateTeamInfo',
      33: 'updateExitTeam',
      38: 'updateAllBuffPanelInfo',
      40: 'setrandombuff',
      42: 'updateWzzbHistroy',
      44: 'updatePiPeiTeamPlayerInfo',
    });
    // Number 40 is also in the table above: `setrandombuff` takes its payload, and the handler
    // here adds notification 302.
    this.on(GamepvpModel, {
      10: (state) => {
        // Keeps the state as it came, without comparing it with `OPEN`.
        gd.honourbattle.isopen = state;
        gd.honourbattle.sendNotif(437);
        ActivityRemindManager?.instance.settime();
      },
      37: (camp) => void (gd.honourbattle.myCamp = camp),
      40: () => gd.honourbattle.sendNotif(302),
    });
  }

  /**
   * Fills one store from three models, each with its own numbering: 2 is `updateMatchState`,
   * `updateStrongHoldInfo` or `updateStopAddProcessInSP`, depending on the model. The constructor
   * adds PvpShabakeModel to the same store.
   */
  private takeStrongholds(): void {
    this.pass(GamepvpModel, 'strongholds', { 2: 'updateMatchState' });
    // Messages 11 and 12 both end in `closeAddProcess`.
    this.pass(CanyonHegemonyModel, 'strongholds', {
      1: 'updateAllStrongHoldInfo',
      2: 'updateStrongHoldInfo',
      3: 'updateStrongHoldToTalScore',
      4: 'updateStrongHoldMyScore',
      6: 'updateQzjdRankInfo',
      8: 'updateQzjdPanelInfo',
      9: 'updateQzjdPersonalInfo',
      10: 'startAddProcess',
      11: 'closeAddProcess',
      12: 'closeAddProcess',
      15: 'updateAllPlayerInMap',
      17: 'updateQzjdGetReward',
      18: 'updateQzjdKillNum',
    });
    this.pass(StayPointModel, 'strongholds', {
      1: 'updateAddProcessInSP',
      2: 'updateStopAddProcessInSP',
      3: 'updateInfoInSP',
      5: 'updateStayPointPanelInfo',
      7: 'updateStayPointtimesInfo',
      8: 'updateStayPointPlayersInfo',
      10: 'updateJqzdGetReward',
      11: 'updateJqzdKillNum',
    });
  }
}
