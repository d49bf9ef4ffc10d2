import { conditions, dict, id, int, list, record } from '../shapes';

/** The advancement skills of one career, by school. */
export const jinjie = dict(
  list(
    record({
      id: int,
      /** The school. */
      type: int,
      skill: id('skill'),
      condition: conditions,
      /** In advancement points. */
      cost: int,
    }),
  ),
);
