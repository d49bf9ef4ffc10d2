import { dict, int, record, text } from '../shapes';

/** The tempering levels of one holy artifact. */
export const shengqi_cuilian = dict(
  record({
    id: int,
    level: int,
    /** The attributes that it raises, "id#id". */
    attribute: text,
    extraAttribute: text,
  }),
);
