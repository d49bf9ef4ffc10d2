import { dict, int, items, record, text } from '../shapes';

/** The steps of each rank of the arena, by stars. */
export const xiuluoduanwei = dict(
  record({
    id: int,
    name: text,
    /** Points of the step, and the one that follows; 0 at the top. */
    score: int,
    nextId: int,
    reward: items,
    type: int,
    bigname: text,
  }),
);
