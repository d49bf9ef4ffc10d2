import { items, record } from '../shapes';

/** A level of soul refining, by the soul's buff. */
export const shouhunlianhun = record({
  cost: items,
});
