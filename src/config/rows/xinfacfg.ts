import { each, id, int, record, text } from '../shapes';

/** A stone or gem by its item. */
export const xinfacfg = record({
  itemid: id('item'),
  itemName: text,
  /** 0 for gems. */
  type: int,
  /** One stone of a kind goes into an artifact. */
  subType: int,
  xinfaLevel: int,
  /** The next better one, and what it is made of: stones, then whatever else it costs. */
  product: id('item'),
  material: each('item'),
});
