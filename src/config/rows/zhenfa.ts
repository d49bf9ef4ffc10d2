import { conditions, dict, gains, id, int, items, record, text } from '../shapes';

/** The levels of a line of formations: 1 the formation, 3 the footprints, 4 to 8 the formation souls. */
export const zhenfa = dict(
  record({
    type: int,
    level: int,
    /** The stage that windows show; 0 before the first. */
    showlevel: int,
    condition: conditions,
    costitem: items,
    /** Above 1: the next level is not bought with items. */
    levelup: int,
    attribute: gains,
    /** The looks of the stage, "title#x#y&title#x#y". */
    texiao: text,
    text,
    desc: text,
    /** The row of `lang` with its rules. */
    langid: id('lang'),
    /** A soul's effect in the list. */
    iconeffects: id('effect'),
  }),
);
