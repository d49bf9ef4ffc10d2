import { conditions, int, items, record, text } from '../shapes';

/** A reward for a formation soul: it counts as taken as soon as its condition holds. */
export const zhenhunReward = record({
  id: int,
  type: int,
  /** On its button, and above the list. */
  name: text,
  title: text,
  showContition: conditions,
  condition: conditions,
  reward: items,
  /** With a place for a colour. */
  taskdesc: text,
});
