import { conditions, items, record } from '../shapes';

/** What a place in the ranking of the arena earns. Its key is the place. */
export const pvpladderRankReward = record({
  item: items,
  /** What comes on top, while the conditions hold. */
  items,
  conditions,
});
