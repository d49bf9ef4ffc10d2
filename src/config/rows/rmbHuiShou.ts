import { conditions, id, int, items, record } from '../shapes';

/** An item that sponsors take back. */
export const rmbHuiShou = record({
  id: int,
  condition: conditions,
  itemid: id('item'),
  reward: items,
  sort: int,
});
