/*
 * Prepares windows 804 and 3202 for opening, with a map or with data.
 */
import { gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  804: () => {
    gd.map.enter(1001);
    return of(null);
  },
  3202: () => of({ deliverId: 1002, x: 30, y: 60 }),
};
