import { int, items, record } from '../shapes';

/** An item that can be insured: what that costs, and what giving it up brings back. */
export const cover = record({ id: int, cost: items, cost2: items });
