import { int, items, list, record } from '../shapes';

/** A god stone by its item: what setting it in and taking it out cost. The first element is the row. */
export const titanCfg = list(record({ id: int, cost1: items, splitCost: items }));
