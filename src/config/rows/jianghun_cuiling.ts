import { dict, int, record, text } from '../shapes';

/** The tempering levels of one general soul. */
export const jianghun_cuiling = dict(
  record({
    id: int,
    level: int,
    /** The attributes that it raises, "id#id". */
    attribute: text,
    extraAttribute: text,
  }),
);
