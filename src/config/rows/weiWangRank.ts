import { items, record, text } from '../shapes';

/** A level of prestige. */
export const weiWangRank = record({
  name: text,
  name2: text,
  hud: text,
  attribute: text,
  reward: items,
  cost: items,
});
