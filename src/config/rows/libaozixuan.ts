import { conditions, each, id, int, items, list, record } from '../shapes';

/** Packs of an activity in which the buyer chooses one of the rewards. */
export const libaozixuan = list(
  record({
    id: int,
    conditions: conditions,
    /** How often it can be bought. */
    count: int,
    money: int,
    reward: items,
    /** The choices, joined by "|". */
    extraReward: each('item'),
    recharge: id('recharge'),
  }),
);
