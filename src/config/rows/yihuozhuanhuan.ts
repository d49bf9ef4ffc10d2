import { each, int, items, record, text } from '../shapes';

/** Turns an alien fire into another: row 1 those of grade 5, row 2 those of grade 6. */
export const yihuozhuanhuan = record({
  id: int,
  name: text,
  level: int,
  itemid: items,
  /** What it can become, "id#count|id#count". */
  itemCareer: each('item'),
  /** The box that every tenth time brings. */
  reward: items,
  /** 1: a dot tells that it can be done. */
  redshow: int,
});
