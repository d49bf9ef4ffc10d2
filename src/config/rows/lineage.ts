import { conditions, dict, int, items, record, text } from '../shapes';

/** The levels of one inheritance of the guild lineage. */
export const lineage = dict(
  record({
    level: int,
    condition: conditions,
    costItems: items,
    /** Platforms that pay another price, "id#id". */
    pingtai: text,
    pingtaicostItems: items,
  }),
);
