import { conditions, each, ids, int, record, text } from '../shapes';

/** A heaven of ingots that an item opens for a while. */
export const heaven = record({
  id: int,
  /** Seconds. */
  mapExist: int,
  useItem: ids('item'),
  conditions: conditions,
  model: text,
  boss: text,
  /** "item#count#label". */
  zonesRate: each('item'),
});
