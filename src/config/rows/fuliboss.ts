import { conditions, each, id, int, items, record, text } from '../shapes';

/** A welfare boss: where it lives, how often a player can own it a day, and what it gives. */
export const fuliboss = record({
  id: int,
  /** Its map, and the way there. */
  duplicateid: id('map'),
  deliver: id('deliver'),
  condition: conditions,
  times: int,
  /** The item that helping gives, and how many a day. */
  max: items,
  /** What it may drop: a box with the places of its best things, or items "id#count#mark", "&"-joined. */
  showBox: text,
  title: text,
  gift: each('item'),
});
