import { dict, int, items, record } from '../shapes';

/** The cost of draws, by activity type and number of draws. */
export const treasuryCost = dict(record({ id: int, cost: items }));
