import { int, record } from '../shapes';

/** A tier of bonuses for tempering points. */
export const cuitiDanYaocfgs = record({
  id: int,
  /** Points that it takes, eaten and free together. */
  count: int,
});
