import { id, int, items, record } from '../shapes';

/** A reward of the login fund. */
export const ActJijinDic = record({ id: int, activityId: id('activitys'), day: int, reward: items });
