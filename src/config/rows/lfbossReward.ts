import { int, items, record, text } from '../shapes';

/** A prize of the boss feast's pool. */
export const lfbossReward = record({
  id: int,
  item: items,
  /** The picture shown for it. */
  pic: text,
  eff: int,
});
