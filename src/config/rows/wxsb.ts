import { dict, int, items, record } from '../shapes';

/** The levels of one divine-weapon formation. */
export const wxsb = dict(
  record({
    type: int,
    costitem: items,
  }),
);
