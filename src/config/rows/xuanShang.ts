import { conditions, int, record, text } from '../shapes';

/** A bounty. */
export const xuanShang = record({
  type: int,
  typeName: text,
  condition2: conditions,
  /** Whom to bring down, one entry a target, "monster#...&monster#...". */
  monsterId: text,
});
