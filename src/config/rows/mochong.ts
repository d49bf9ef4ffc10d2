import { dict, each, gains, id, int, items, record, text } from '../shapes';

/** The levels of one demon pet. */
export const mochong = dict(
  record({
    id: int,
    type: int,
    level: int,
    /** The stage that windows show. */
    rank: int,
    /** The id of the next level's row. */
    next: int,
    /** What reaching this level costs. */
    needItem: items,
    /** Its power: attributes whose values add up. */
    mochongAtt: text,
    attScore: gains,
    specialInformation: text,
    /** "effect#x#y#percent". */
    model: each('effect'),
    /** The item whose attributes count too while the pet has its skill. */
    itemId: id('item'),
  }),
);
