import { int, items, record, text } from '../shapes';

/** A cart to escort. */
export const biaoche = record({
  id: int,
  name: text,
  /** 1 only on the own server, 2 only between servers, else both. */
  type: int,
  /** Carts of one rank of players, and what that takes: level and rebirth. */
  group: int,
  level: int,
  reinlv: int,
  /** The cart's grade; 1 is the lowest. */
  biaolv: int,
  reward: items,
  failreward: items,
});
