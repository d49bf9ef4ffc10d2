/*
 * Gives the result windows sample data to open with in tests, including a practice result without
 * any gains.
 */
import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  306: () => {
    know('running', { cfgId: 4727 });
    return of(null);
  },
  790: () => of({ success: true, score: 86, rewards: [{ itemId: 302, count: 2 }] }),
  307: () => [
    of(
      [301, 1, 302].map((key) => ({ key, value: 9 })),
      'gains',
    ),
    of([], 'nothing'),
  ],
};
