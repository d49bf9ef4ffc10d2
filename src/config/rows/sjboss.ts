import { int, items, record } from '../shapes';

/** The world boss's reward for a rank; row 11 is for all others. */
export const sjboss = record({ id: int, reward: items });
