import { conditions, dict, int, record, text } from '../shapes';

/** What an item can be recycled into, by kind: 1 recycling, 2 smelting, 3 relic and 4 soul refining. */
export const huishou = dict(
  record({
    id: int,
    type: int,
    /** The category that the recycling settings group by. */
    type1: int,
    typename: text,
    /** The tab of the recycle windows: 0 sets, 1 special things, 2 treasures, 3 mounts. */
    TabType: int,
    condition: conditions,
  }),
);
