import { conditions, int, items, record } from '../shapes';

/** A map of the primordial world that can be swept. */
export const honghuangsaodang = record({
  id: int,
  /** 1 the world, 2 the zone of chaos; and the number of the map. */
  type: int,
  sub: int,
  condition: conditions,
  cost: items,
  /** The token for a higher reward. */
  awakeCost: items,
});
