/*
 * Prepares the gains that window 293 lists, since it opens without data.
 */
import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  293: () => {
    know('newGuaji', {
      newGuajiReward: [
        { itemId: 302, count: 2 },
        { itemId: 105, count: 3 },
      ],
    });
    return of(null);
  },
};
