import { gains, int, items, list, record, text } from '../shapes';

/** The levels of soul injection of one inlay slot. */
export const shouhunzhuling = list(
  record({
    /** The inlay slot. */
    pos: int,
    /** Injections that reach the level. */
    zlz: int,
    cost: items,
    level: int,
    attribute: gains,
    /** What an injection adds to the base attributes, in ten-thousandths. */
    zlzjz: int,
    /** The bonus in words, with a place for it, and what one more injection adds to it. */
    show: text,
    min: int,
    max: int,
    tips: text,
  }),
);
