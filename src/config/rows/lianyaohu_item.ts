import { id, record } from '../shapes';

/** An item that the furnace refines. */
export const lianyaohu_item = record({
  id: id('item'),
});
