import { conditions, dict, gains, int, items, record, text } from '../shapes';

/** Equipment awakening: the levels of an equipment type. */
export const juexing = dict(
  record({
    id: int,
    level: int,
    /** The id of the next row. */
    next: int,
    need_item: items,
    condition: conditions,
    typeName: text,
    sort: int,
    /** The lowest round is awakened first. */
    round: int,
    special_information: text,
    special_icon: text,
    att_score: gains,
  }),
);
