/*
 * Gives, for windows by their number, a function that puts the needed data into gd and returns
 * what the window is opened with. knowRaces fills the rankings that the three race windows share.
 * Nothing is written until one of the functions is called.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';

const NAMING = 180001;
const dress = {
  name: '',
  unionName: '',
  sex: 1,
  weapon: 11012,
  cloth: 11052,
  dunPai: 0,
  douLi: 0,
  fashionWing: 0,
  fashionCloth: 0,
  fashionWeapon: 0,
  douLiFashionId: 0,
};

/** Races in which the player has come second of five. */
export function knowRaces(): void {
  // A uid that exists is kept. It must be set before the lists are built, since the second place
  // carries it.
  gd.player.uid ??= Long.fromNumber(7);
  gd.feasts.UpdateQufuName({ hasGuanMingPower: true, required: false, rechargeProgress: 98 });
  for (const id of [NAMING, ...Object.keys(cm.activityranks).map(Number)]) {
    // Params fall by 9000 a place, so the player in second has 59000, the same as selfData below.
    const rankInfoList = ['白芷', gd.player.roleName || '试剑', '沈不语', '陆九', '青禾'].map(
      (roleName, i) => ({
        rank: i + 1,
        rid: i === 1 ? gd.player.uid : Long.fromNumber(900 + i),
        roleName,
        career: 1,
        param: 68_000 - 9_000 * i,
      }),
    );
    const figures = { firstRoleBean: dress, secondRoleBean: { ...dress, sex: 2 }, thirdRoleBean: undefined };
    gd.races.updateActivityRanks({
      groupId: cm.activitys[id]?.group ?? 0,
      rankInfoBeanList: [{ activityId: id, rankInfoList, ...figures }],
      selfData: 59_000,
    });
  }
}

/**
 * Returns a function, so that the races are filled in at opening and not when the module loads.
 */
const race = (id: number) => () => {
  knowRaces();
  return of(cm.activitys[id]);
};

export const openings: Openings = {
  197: () =>
    of(
      null,
      () => gd.player.sendNotif(0),
      Math.floor(serverNow() / 1000) + 1500,
      1,
      () => {},
    ),
  569: () => {
    gd.recharge.allChargeState = 400;
    // Ring 1 counts as taken, beside a recharged sum of 400.
    gd.ring.updateActivityHunHuanInfo({ activityId: 461001, rewardList: [1] });
    return of(null);
  },
  322: race(NAMING),
  736: race(1002),
  753: race(39002),
  771: () => {
    gd.ring.updateHongBaoInfo({ hongBaoTime: 0, count: 4 });
    gd.ring.updateActivityHunHuanInfo({ activityId: 461001, rewardList: [1] });
    return of(null);
  },
  2002: () => of(cm.item[11012]),
  // Ten items, more than the eight that RewardListPop sets in one row.
  3580: () => of('306#1&305#2&302#5&103#30&2#100&306#1&305#2&302#5&103#30&2#100'),
};
