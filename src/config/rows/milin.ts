import { int, items, list, record } from '../shapes';

/** The levels of a token pass, by activity. */
export const milin = list(
  record({ id: int, index: int, count: int, reward: items, reward2: items, reward3: items }),
);
