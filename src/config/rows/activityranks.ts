import { id, int, items, list, record, text } from '../shapes';

/** What the places of a race are worth, by activity. */
export const activityranks = list(
  record({
    id: id('activitys'),
    index: int,
    /** The first and the last place. */
    start: int,
    end: int,
    showReward: items,
    /** What shows in the first place while nobody holds it. */
    remarks: text,
    /** What a place asks for. */
    rankNeedDesc: text,
  }),
);
