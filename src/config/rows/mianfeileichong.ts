import { id, int, items, record } from '../shapes';

/** A reward of the free recharge. */
export const mianfeileichong = record({ id: int, activityId: id('activitys'), num: int, reward: items });
