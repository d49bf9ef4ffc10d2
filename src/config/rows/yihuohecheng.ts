import { each, int, items, record, text } from '../shapes';

/** A recipe for alien fires (type 1) and divine artefacts (type 3). */
export const yihuohecheng = record({
  id: int,
  type: int,
  page: int,
  name: text,
  /** Fixed materials and the price. */
  itemid: items,
  /** A choice of items of which one is needed, "id#count|id#count". */
  itemCareer: each('item'),
  itemCareer2: each('item'),
  /** What an alien fire may turn out as. */
  show: items,
  product: items,
});
