import { id, int, items, list, record } from '../shapes';

/** Dragon balls for numbers of hunts, by activity. */
export const activityLongZhu = list(record({ id: id('activitys'), index: int, num: int, itemid: items }));
