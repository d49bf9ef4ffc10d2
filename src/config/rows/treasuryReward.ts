import { conditions, dict, int, items, record } from '../shapes';

/** A prize of a draw, by activity. */
export const treasuryReward = dict(
  record({
    id: int,
    itemId: items,
    conditions: conditions,
    /** 1: its cell stands out. */
    special: int,
    /** Its place on the wheel, from 1. */
    showId: int,
    showGroup: int,
    /** Percent of its group among all prizes; in one row of the group. */
    chance: int,
    /** The draws that win it for certain; with a weight it is no grand prize. */
    num: int,
    wight: int,
  }),
);
