import { conditions, int, number, record, text } from '../shapes';

/** Something that is bought with money. */
export const recharge = record({
  id: int,
  name: text,
  desc: text,
  /** Yuan. */
  rmb: number,
  yuanbao: int,
  condition: conditions,
  recharge: text,
});
