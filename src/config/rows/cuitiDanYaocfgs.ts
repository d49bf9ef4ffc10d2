import { gains, int, record } from '../shapes';

/** A tier of bonuses for tempering points. */
export const cuitiDanYaocfgs = record({
  id: int,
  /** Points that it takes, eaten and free together. */
  count: int,
  attribute: gains,
  /** How much more the talents give, in hundredths of a percent. */
  spAttribute: int,
});
