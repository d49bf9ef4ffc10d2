import { dict, int, items, record } from '../shapes';

/** What finds of a draw can be exchanged for, by type of activity. */
export const treasuryBonus = dict(record({ id: int, actType: int, costId: items, rewardId: items }));
