import { gains, items, record, text } from '../shapes';

/** A level of prestige. */
export const weiWangRank = record({
  name: text,
  name2: text,
  hud: text,
  attribute: gains,
  reward: items,
  cost: items,
});
