import { int, items, list, record } from '../shapes';

/** What the seven-day luxury gives in total, by activity. */
export const mastershow = list(record({ id: int, value: int, reward: items }));
