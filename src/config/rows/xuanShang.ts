import { conditions, each, int, items, record, text } from '../shapes';

/** A bounty. */
export const xuanShang = record({
  type: int,
  typeName: text,
  condition2: conditions,
  /** Whom to bring down, one entry a target, "monster#...&monster#...". */
  monsterId: each('monster'),
  /** Where each of them is. */
  tips: text,
  reward: items,
  /** 2: its tab has the second look. */
  showtype: int,
});
