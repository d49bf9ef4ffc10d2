import { id, int, record } from '../shapes';

/** What the furnace may bring, as it is shown: level 1 is the largest. */
export const ronglianshow = record({ id: int, item: id('item'), level: int });
