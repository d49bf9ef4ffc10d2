/*
 * Prepares sample data for the windows of these battles, under the same numbers as in the window
 * table. An entry first puts what its window reads in place with know, then gives the data to open
 * it with through of.
 */
import { Long } from '#platform/Long';
import { know, of, type Openings } from '../../../../tests/harness/opening';

const people = ['青崖', '白芷', '石开', '锦娘', '阿盾'];

/** Five heroes of a ranking. */
function five(more: (place: number) => object) {
  return people.map((name, i) => ({ ranking: i + 1, uid: Long.fromNumber(i + 2), name, ...more(i) }));
}

export const openings: Openings = {
  351: () => {
    know('crossunionoccupy', { allNpcInfo: ['77101#灯火会#1#7'] });
    return of(null);
  },
  620: () => {
    const biqiRankData = people.map((name, i) => ({
      rank: i + 1,
      name,
      score: 900 - 190 * i,
      self: Number(i === 2),
    }));
    know('biqi', { biqiRankData });
    return of(null);
  },
  762: () => {
    const killRank = five((i) => ({ score: Long.fromNumber(90 - i) }));
    know('diyuzhilu', { diyuzhiluRankInfo: { killRank, jiFenRank: [] } });
    // The numbers are those of KillType: 1 is diyuzhilu, 0 is kuafusbk.
    return [of(1, 'hell'), of(0, 'siege')];
  },
  // No data to prepare: these prizes come from config alone.
  763: () => [of(0, 'siege'), of(1, 'heavens'), of(2, 'hell')],
  766: () => {
    know('jiutian', { ranking: five((i) => ({ score: Long.fromNumber(50 - i) })) });
    return of(null);
  },
  767: () => {
    know('jiutian', { nvshenTime: 4_000_000_000 });
    return of(null);
  },
};
