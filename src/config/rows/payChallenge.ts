import { conditions, dict, each, id, int, record } from '../shapes';

/** A challenge that a recharge opens, by activity. */
export const payChallenge = dict(
  record({
    id: int,
    /** Yuan of the day. */
    rechargeGoal: int,
    /** The rebirth levels that it is for: from the first, below the second when there is one. */
    zhuan1: int,
    zhuan2: int,
    style: int,
    condition: conditions,
    activityId: id('activitys'),
    monster: id('monster'),
    /** "item#count#mark"; 0 chance, 1 certain. */
    dropShow: each('item'),
  }),
);
