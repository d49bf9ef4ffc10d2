import { int, items, list, record, text } from '../shapes';

/** A vessel spirit by its item: what fusing and separating it cost, and what it does. */
export const qilingstoneCfg = list(
  record({ id: int, cost1: items, cost2: items, splitCost: items, tips: text }),
);
