import { conditions, each, int, items, link, list, record, text } from '../shapes';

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
    /** A clip or a picture of its own. */
    name: text,
    /** 1: it is praised above the others. */
    special: int,
    /** The stage: goals of one stage show together. */
    showgroup: int,
    /** Rewards joined by ";", of which the first whose condition holds is given. */
    spReward: each('item'),
    spConditon: text,
  }),
);
