/*
 * Gives, for a window id, the data that window is opened with. Where a window also reads shared
 * state, `know` sets that first, so the order inside an entry matters.
 */
import { Long } from '#platform/Long';
import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  696: () => {
    know('map', { curMapId: 2108 });
    know('inst', { guwuTimes: 2, guwuTime: 4_000_000_000 });
    return of(null);
  },
  730: () =>
    of([
      { itemId: 301, count: 5 },
      { itemId: 101, count: 20 },
    ]),
  769: () => {
    know('running', { cfgId: 901 });
    return of(null);
  },
  810: () => {
    know('running', { cfgId: 3901 });
    const unionRankList = [
      { rank: 1, unionId: Long.fromNumber(5), unionName: '灯会筹备处', totalHurt: Long.fromNumber(98_000) },
    ];
    // `place` counts from 0, so the two fighters get ranks 1 and 2 with 70,000 and 28,000 damage.
    const playerRankList = ['阿盾', '李二狗'].map((roleName, place) => {
      return {
        rank: place + 1,
        rId: Long.fromNumber(place),
        roleName,
        totalHurt: Long.fromNumber(70_000 - 42_000 * place),
      };
    });
    return of({ unionRankList, playerRankList });
  },
  811: () => of([{ itemId: 302, count: 5 }]),
  // An end in seconds, far enough ahead for the countdown to keep running.
  845: () => of(4_000_000_000),
};
