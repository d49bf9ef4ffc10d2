import { conditions, int, items, link, record, text } from '../shapes';

/** A bounty of merged servers. */
export const hefuxuanshang = record({
  id: int,
  /** 99: every day. */
  day: int,
  type: int,
  condition: conditions,
  showText: text,
  reward: items,
  /** Where it is done. */
  link,
});
