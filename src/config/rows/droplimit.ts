import { ids, int, record, text } from '../shapes';

/** How many drops of some bosses a player gets a day. */
export const droplimit = record({
  id: int,
  type: int,
  freeCount: int,
  /** Drops that can be bought. */
  buyCount: int,
  /** The price, "id#count"; with `costType` 2 one for each purchase, "purchase#id#count&...". */
  buyCost: text,
  costType: int,
  /** Drops added while a condition holds: "condition#count|...". */
  conditionCount: text,
  /** Maps whose bosses it counts, as far as no list of bosses names another row for them. */
  maps: ids('map'),
});
