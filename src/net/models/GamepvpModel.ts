import { defineModel, f } from '../defineModel';
import { boolean, list, long, nothing, optional, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/** A player's card in the arena. */
const card = {
  playerId: long,
  roleName: string,
  job: varInt,
  sex: varInt,
  camp: varInt,
  dan: varInt,
  stars: varInt,
  winCount: varInt,
  totalCount: varInt,
  score: varInt,
  leijiScore: varInt,
  rank: varInt,
};
const contribution = { rid: long, roleName: string, camp: varInt, contribution: varInt, score: varInt };
const team = { teamId: long, leaderName: string, player: records(card) };

/** Seconds at the beginning of a fight in which everybody chooses a skill, and nobody strikes. */
export const CHOOSING = 20;

/** The cross-server arena and the honour battlefield. */
export const GamepvpModel = defineModel('GamepvpModel', 126, {
  requests: {
    // Signs up alone; 3 takes it back, 30 signs the team up.
    1: [f('matchType', varInt)],
    3: [],
    4: [f('value', varInt)],
    6: [f('value', varInt)],
    17: [],
    // Buys one more fight.
    23: [],
    24: [f('type', varInt)],
    30: [],
    39: [f('duplicateId', varInt), f('skillId', varInt)],
    41: [],
    43: [f('rewardIndex', varInt)],
  },
  journeys: [1, 30],
  replies: {
    2: { matchType: varInt, state: varInt, beanList: records(card) },
    5: { matchState: varInt },
    7: records(contribution),
    8: { enemyScore: varInt, selfScore: varInt },
    9: { rankList: records(contribution), enemyScore: varInt, selfScore: varInt },
    10: varInt,
    16: {
      winCamp: varInt,
      winKillCount: varInt,
      loseKillCount: varInt,
      rankList: records({
        camp: varInt,
        job: varInt,
        sex: varInt,
        roleName: string,
        roleId: long,
        killCount: varInt,
        killPlayerCount: varInt,
        duoQiCount: varInt,
        mvp: varInt,
        multiKillCount: varInt,
        showReward: records(itemCount),
      }),
    },
    18: {
      leftBuyCount: varInt,
      leftCount: varInt,
      matchState: varInt,
      playerBean: optional(card),
      recoverTime: varInt,
      recHis: list(varInt),
      todayWinCount: varInt,
      todayCount: varInt,
    },
    20: records({ rid: long, buffId: varInt, endTime: varInt }),
    21: {
      duplicateInfoBean: records({
        rid: long,
        camp: varInt,
        exist: boolean,
        roleName: string,
        KillCount: varInt,
        KillPlayerCount: varInt,
      }),
      qiZhiRid: long,
    },
    22: records(card),
    25: {
      selfRank: varInt,
      selfDan: varInt,
      selfStar: varInt,
      rankBean: records({ rank: varInt, dan: varInt, star: varInt, roleName: string }),
    },
    27: { PvpTeamBean: records(team) },
    32: team,
    33: nothing,
    // The own camp.
    37: varInt,
    // The skills that each fighter may choose from, and the one chosen: rows of `buffchoose`.
    38: records({ rId: long, roleName: string, camp: varInt, cfgId: list(varInt), select: varInt }),
    40: varInt,
    42: records({ time: varInt, teamA: list(string), teamB: list(string), result: varInt, score: varInt }),
    44: { player: records(card) },
  },
});
