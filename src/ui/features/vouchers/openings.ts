/*
 * Opens window 779 with four of item 888 in the bag.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  779: () => {
    fillBag({ itemId: 888, count: 4 });
    return of(null);
  },
};
