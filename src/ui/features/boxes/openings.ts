/*
 * Supplies sample data for opening each of the three box windows, keyed by window id. Each entry
 * first puts six boxes into the bag, so that the count shown is not zero.
 */
import { Long } from '#platform/Long';
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';

const [DIAL, LUCKY, RANDOM] = [2111, 2112, 307];
const found = [103, 104, 8011, 8012, 8013, 8021, 5001, 41].map((itemId, i) => ({
  itemId,
  count: 1 + (i % 3),
}));

const held = (id: number) => () => {
  fillBag({ itemId: id, count: 6 });
  return of({ id, lid: Long.fromNumber(1) });
};

export const openings: Openings = {
  681: held(DIAL),
  688: held(LUCKY),
  // Index 4 counts from 1 and so points at item 8012, with a count of 1.
  798: () => {
    fillBag({ itemId: RANDOM, count: 6 });
    return of({ beans: found, index: 4, cfgId: RANDOM, announceId: 1 });
  },
};
