import { id, int, items, record } from '../shapes';

/** An item that the furnace refines: how many seconds it takes, and what may come of it. */
export const lianyaohu_item = record({ id: int, itemId: id('item'), time: int, reward: items });
