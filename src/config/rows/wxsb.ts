import { dict, gains, int, items, record, text } from '../shapes';

/** The levels of one divine-weapon formation, in order. */
export const wxsb = dict(
  record({
    type: int,
    level: int,
    showlevel: int,
    costitem: items,
    attribute: gains,
    effects: int,
    /** Its name on the button. */
    name2: text,
  }),
);
