import { conditions, dict, int, record } from '../shapes';

/** What an item can be recycled into, by kind: 1 recycling, 2 smelting, 3 relic and 4 soul refining. */
export const huishou = dict(
  record({
    id: int,
    type: int,
    /** The category that the recycling settings group by. */
    type1: int,
    TabType: int,
    condition: conditions,
  }),
);
