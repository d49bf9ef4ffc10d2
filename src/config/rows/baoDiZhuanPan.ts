import { int, items, record } from '../shapes';

/** What the wheel of a guild's treasure land may give. */
export const baoDiZhuanPan = record({ id: int, item: items });
