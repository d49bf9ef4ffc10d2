import { conditions, gains, id, int, items, record, text } from '../shapes';

/** A step of the fashion (type 1) or the shield (type 2). */
export const shengjie = record({
  id: int,
  type: int,
  name: text,
  desc: text,
  level: int,
  star: int,
  nextId: id('shengjie'),
  conditions: conditions,
  /** The cost of the next step. */
  cost: items,
  /** One text a career, "&"-joined. */
  attribute: gains,
  model: text,
});
