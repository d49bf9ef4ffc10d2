import { int, items, record } from '../shapes';

/** A cell of the road of advancement. */
export const crossReward = record({ id: int, needPoints: int, cost: int, reward: items });
