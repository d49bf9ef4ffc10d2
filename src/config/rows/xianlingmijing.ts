import { conditions, each, id, int, record, text } from '../shapes';

/** A secret realm of fairies: its map and the boss that rules it, whose monster id is the row's id. */
export const xianlingmijing = record({
  id: int,
  mapId: id('map'),
  condition: conditions,
  /** Its boss in words, in a picture, and where that stands. */
  boss: text,
  name: text,
  x: int,
  y: int,
  /** Items "id#count#mark", "&"-joined: mark 0 is likely, 1 sure. */
  gift: each('item'),
  deliver: id('deliver'),
  /** Challenges a day, and those added once a counter has passed a value: "value#text#count". */
  times: int,
  times2: text,
});
