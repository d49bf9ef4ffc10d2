import { id, int, items, record } from '../shapes';

/** A reward for boss points. */
export const bossjifen = record({ id: int, activityID: id('activitys'), integrate: int, reward: items });
