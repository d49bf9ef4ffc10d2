import { conditions, dict, int, record, text } from '../shapes';

/** The tempering levels of one general soul. */
export const jianghun_cuiling = dict(
  record({
    id: int,
    level: int,
    /** Experience that leads to the next level. */
    exp: int,
    /** The id of the next level's row. */
    next: int,
    /** How much more the soul gives, in hundredths of a percent. */
    attributeUp: int,
    /** The attributes that it raises, "id#id". */
    attribute: text,
    extraAttribute: text,
    condition: conditions,
  }),
);
