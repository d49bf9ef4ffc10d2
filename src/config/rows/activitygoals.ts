import { conditions, int, items, link, list, record, text } from '../shapes';

/** The goals of an activity, in the order in which its page shows them. */
export const activitygoals = list(
  record({
    id: int,
    goal: int,
    type: int,
    index: int,
    conditions: conditions,
    /** Set: it can be claimed this often. */
    count: int,
    showReward: items,
    /** A second reward, for who has recharged. */
    extraReward: items,
    goalShow: text,
    link: link,
  }),
);
