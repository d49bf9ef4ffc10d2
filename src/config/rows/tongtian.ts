import { conditions, id, int, items, record } from '../shapes';

/** A floor of a climbing tower. */
export const tongtian = record({
  id: int,
  /** 1 the first tower, 2 that of strange fires. */
  type: int,
  num: int,
  /** The next floor; 0 after the last. */
  nextId: id('tongtian'),
  /** The attack that is recommended: 8 for each level of the hero whom the floor asks for. */
  atk: int,
  land: int,
  mapConditions: conditions,
  condition: id('conditions'),
  rewards: items,
  /** What a loss shows. */
  show: items,
  /** Every 50th floor: what its band gives a day. */
  dayRewards: items,
  deliverid: id('deliver'),
});
