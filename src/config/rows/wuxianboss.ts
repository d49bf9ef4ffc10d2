import { conditions, int, list, record } from '../shapes';

/** What the age of the continent adds to the ingots of bosses, by activity: the last row that holds counts. */
export const wuxianboss = list(
  record({
    conditions: conditions,
    /** Hundredths of a per cent. */
    rate: int,
  }),
);
