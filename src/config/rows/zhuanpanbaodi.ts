import { dict, int, items, record } from '../shapes';

/** What a number of spins gives for certain, by activity. */
export const zhuanpanbaodi = dict(record({ id: int, times: int, item: items }));
