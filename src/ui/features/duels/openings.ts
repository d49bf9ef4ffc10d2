/*
 * Puts sample data in place for the arena windows, keyed by window number, so that they have
 * something to show when opened without a server. An entry writes what its window reads into gd,
 * mostly through know, and returns of(null) because the window takes no data of its own. The same
 * six fighters serve the counts, the skill choice and the result, so names and camps agree between
 * them.
 */
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { know, of, type Openings } from '../../../../tests/harness/opening';

const names = ['试剑', '青崖', '白芷', '石开', '锦娘', '阿盾'];

/** Three against three, the hero first. */
function fighters() {
  // The hero takes the player's real uid, so windows that look for the player find him; the others
  // get 901 to 905. Indexes 0 to 2 form camp 1, 3 to 5 camp 2.
  return names.map((roleName, i) => ({
    playerId: i === 0 ? gd.player.uid : Long.fromNumber(i + 900),
    roleName,
    job: (i % 3) + 1,
    sex: (i % 2) + 1,
    camp: i < 3 ? 1 : 2,
    dan: 2,
    stars: (i % 3) + 1,
    winCount: 6 + i,
    totalCount: 12,
    score: 360,
    leijiScore: 360,
    rank: 7,
  }));
}

/**
 * With matchState 1 a search is going on, as window 582 needs; the arena itself is shown with 0.
 */
function knowFights(matchState = 0): void {
  const today = {
    todayCount: 3,
    todayWinCount: 2,
    recHis: [1],
    leftCount: 2,
    leftBuyCount: 5,
    recoverTime: 0,
  };
  know('honourbattle', { myCamp: 1, wzzbCountInfo: { ...today, matchState, playerBean: fighters()[0] } });
}

function knowMedal(): void {
  know('xiuluoxunzhang', { cfgId: 7 });
  gd.xiuLuoAchievement.updateData({ level: 2, count: 4, receiveRec: [1] });
  // Three daily tasks in different states, 3, 2 and 4, with progress 0, 1 and 2, so that the rows
  // differ.
  for (const [i, id] of [2521, 2522, 2523].entries()) {
    const goalDataList = [{ goalId: id, curCount: i }];
    gd.task.dailyTaskDic[id] = { id, type: id, state: [3, 2, 4][i], goalDataList } as never;
  }
}

export const openings: Openings = {
  318: () => {
    knowFights();
    knowMedal();
    return of(null);
  },
  580: () => {
    const fight = { time: 1_700_000_000, teamA: names.slice(0, 3), teamB: names.slice(3), score: 0 };
    know('honourbattle', { wzzbHitroys: [1, 2, 4].map((result) => ({ ...fight, result })) });
    return of(null);
  },
  581: () => {
    const rankBean = names.slice(1, 3).map((roleName, i) => ({ rank: i + 1, dan: 3, star: 1, roleName }));
    know('honourbattle', { wzzbRankInfo: { selfRank: 0, selfDan: 1, selfStar: 2, rankBean } });
    return of(null);
  },
  582: () => {
    knowFights(1);
    return of(null);
  },
  588: () => {
    knowMedal();
    return of(null);
  },
  752: () => {
    const choice = (i: number) => ({ camp: i < 3 ? 1 : 2, cfgId: [1, 2, 3], select: i % 3 });
    const all = fighters().map(({ playerId: rId, roleName }, i) => ({ rId, roleName, ...choice(i) }));
    // The sixth fighter is left out, so the window is also seen with one place that has no
    // information.
    const allBuffPanelInfo = Object.fromEntries(all.slice(0, 5).map((one, i) => [i, one]));
    know('honourbattle', { myBuffPanelInfo: all[0], allBuffPanelInfo });
    return of(null);
  },
  3201: () => {
    // Kills fall from 5 to 0 down the list; the hero alone is mvp and has a reward, and the second
    // fighter alone has a multiple kill.
    const rankList = fighters().map((one, i) => ({
      ...one,
      roleId: one.playerId,
      killCount: 5 - i,
      killPlayerCount: 5 - i,
      duoQiCount: i % 2,
      mvp: Number(i === 0),
      multiKillCount: i === 1 ? 4 : 0,
      showReward: i === 0 ? [{ itemId: 305, count: 1 }] : [],
    }));
    know('honourbattle', {
      myCamp: 1,
      wzzbResultInfo: { winCamp: 1, winKillCount: 3, loseKillCount: 1, rankList },
    });
    return of(null);
  },
};
