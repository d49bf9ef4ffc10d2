import { conditions, dict, int, items, list, record } from '../shapes';

/** The prizes of a wish wheel, by group. The first row of a group says who may choose it. */
export const actRuyiConfigs = dict(
  list(
    record({
      id: int,
      group: int,
      order: int,
      reward: items,
      /** Its chance in percent. */
      weight: int,
      conditions: conditions,
    }),
  ),
);
