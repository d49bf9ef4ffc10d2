import { int, items, list, record } from '../shapes';

/** A vessel spirit's steps, by its item: what fusing it costs. */
export const qilingstoneCfg = list(record({ id: int, cost1: items, cost2: items }));
