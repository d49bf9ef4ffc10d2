import { int, items, list, record, text } from '../shapes';

/** A vessel spirit's steps, by its item: what fusing it costs, and what it does. */
export const qilingstoneCfg = list(record({ id: int, cost1: items, cost2: items, tips: text }));
