import { int, items, record } from '../shapes';

/** A gift for goals reached in the first seven days. */
export const sevenreward = record({ id: int, index: int, reward: items });
