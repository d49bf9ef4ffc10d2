import { id, int, record, text } from '../shapes';

/** A tier of the awakening suit. */
export const equip_juexing_suit = record({
  id: int,
  level: int,
  /** Levels of all equipment types together. */
  sumLevel: int,
  nextId: id('equip_juexing_suit'),
  /** One text a career, "&"-joined. */
  attribute: text,
  /** One text a career, "|"-joined. */
  text: text,
});
