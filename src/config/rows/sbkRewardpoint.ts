import { int, items, record } from '../shapes';

/** What the points of a hero in the siege of the castle earn him. */
export const sbkRewardpoint = record({ id: int, point: int, reward: items });
