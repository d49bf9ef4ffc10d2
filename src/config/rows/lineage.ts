import { conditions, dict, int, items, record, text } from '../shapes';

/** The levels of one lineage. */
export const lineage = dict(
  record({
    level: int,
    condition: conditions,
    costItems: items,
    /** Platforms that pay another price, "id#id". */
    pingtai: text,
    pingtaicostItems: items,
    /** Pictures of its name and itself. */
    word: text,
    icon: text,
    /** What it does, one text a career joined by "|". */
    tips: text,
    tips2: text,
    attribute: text,
  }),
);
