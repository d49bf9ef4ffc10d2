import { dict, gains, int, items, record, text } from '../shapes';

/** The strengthening levels of one place of pet equipment. */
export const petEquipStreng = dict(
  record({
    pos: int,
    name: text,
    /** Set when a further level exists; its row is the next id. */
    nextId: int,
    cost: items,
    attribute: gains,
  }),
);
