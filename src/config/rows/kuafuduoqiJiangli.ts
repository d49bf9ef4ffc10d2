import { dict, int, items, record, text } from '../shapes';

/**
 * Rewards of the battle for the flags, by the score or rank that earns them: 1 ranks of guilds, 2 personal scores, 5 the
 * leader of the first guild, 6 ranks by kills.
 */
export const kuafuduoqiJiangli = dict(record({ id: int, type: int, rank: text, giftid: items }));
