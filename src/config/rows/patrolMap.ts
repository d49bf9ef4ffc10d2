import { conditions, int, record, text } from '../shapes';

/** A setting of the online patrol, or a map to patrol. */
export const patrolMap = record({
  id: int,
  name: text,
  page: int,
  conditions: conditions,
  param: text,
});
