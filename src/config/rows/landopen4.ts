import { int, items, list, record } from '../shapes';

/** The altars of the sacrifice; those of the event stand under 1. */
export const landopen4 = list(
  record({
    phase: int,
    order: int,
    needItems: items,
    /** Offerings until it is full. */
    count: int,
    /** How much an offering counts for all altars together. */
    degree: int,
    reward: items,
  }),
);
