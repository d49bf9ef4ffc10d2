import { int, items, record } from '../shapes';

/** What the day's first, second and further bundles of tickets for the secret realm cost. */
export const cxh = record({ id: int, cost: items });
