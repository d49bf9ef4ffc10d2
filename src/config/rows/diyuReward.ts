import { dict, int, items, record } from '../shapes';

/** What the road to hell pays, by what for: 1 the rank in points, 2 the rank in slain heroes, 3 their number. */
export const diyuReward = dict(record({ id: int, param: int, reward: items }));
