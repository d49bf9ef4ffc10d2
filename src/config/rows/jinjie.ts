import { conditions, dict, id, int, list, record, text } from '../shapes';

/** The advancement skills of one career, by school. */
export const jinjie = dict(
  list(
    record({
      id: int,
      career: int,
      /** The school, and its name. */
      type: int,
      name: text,
      /** What the school is like, and an effect that shows it: in its first row. */
      desc: text,
      effect: id('effect'),
      skill: id('skill'),
      condition: conditions,
      conditionText: text,
      /** In advancement points. */
      cost: int,
      /** The frame of its picture. */
      backGround: int,
    }),
  ),
);
