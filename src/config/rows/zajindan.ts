import { int, items, list, record } from '../shapes';

/** The golden eggs of an activity: a row for the first, second ... that is smashed. */
export const zajindan = list(
  record({
    id: int,
    /** All prizes, in the first row. */
    rewardShow: items,
  }),
);
