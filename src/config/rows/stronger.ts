import { conditions, int, record, text } from '../shapes';

/** A way to grow, as the guide lists it. */
export const stronger = record({
  id: int,
  /** Its page. */
  type: int,
  condition: conditions,
  name: text,
  desc: text,
  /** How much it brings, of five. */
  star: int,
  /** "1|window|page" or "6|deliver". */
  link: text,
});
