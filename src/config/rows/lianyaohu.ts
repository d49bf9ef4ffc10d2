import { conditions, gains, id, int, items, record, text } from '../shapes';

/** A level of the demon-refining furnace. */
export const lianyaohu = record({
  id: int,
  /** The stage that its reward names, and the level that windows show. */
  level: int,
  showlevel: int,
  condition: conditions,
  costitem: items,
  attribute: gains,
  text,
  reward: items,
  /** The next row with a reward. */
  nextRewardid: id('lianyaohu'),
  langid: id('lang'),
});
