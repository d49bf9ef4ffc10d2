import { dict, int, items, record } from '../shapes';

/** A treasure that guild members can make, by group. */
export const fabaohecheng = dict(record({ id: int, cost: items }));
