import { int, items, record, text } from '../shapes';

/** A recipe for alien fires and divine artefacts. */
export const yihuohecheng = record({
  id: int,
  type: int,
  page: int,
  itemid: items,
  /** A choice of items of which one is needed, "id#count|id#count". */
  itemCareer: text,
  itemCareer2: text,
});
