import { dict, int, record, text } from '../shapes';

/** Rewards of the battle for the flags, by the score or rank that earns them: 2 personal scores, 6 kills. */
export const kuafuduoqiJiangli = dict(record({ id: int, type: int, rank: text, giftid: int }));
