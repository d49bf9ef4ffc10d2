import { conditions, dict, int, record, text } from '../shapes';

/** The tempering levels of one holy artifact. */
export const shengqi_cuilian = dict(
  record({
    id: int,
    level: int,
    /** Experience that completes the level. */
    exp: int,
    next: int,
    condition: conditions,
    /** The attributes that it raises, "id#id", and by how much, in ten-thousandths. */
    attribute: text,
    attributeUp: int,
    extraAttribute: text,
  }),
);
