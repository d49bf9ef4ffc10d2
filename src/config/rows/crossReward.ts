import { int, items, record, text } from '../shapes';

/** A cell of the road of advancement. */
export const crossReward = record({
  id: int,
  needPoints: int,
  cost: int,
  reward: items,
  /** The sign at the end of the road. */
  picture: text,
});
