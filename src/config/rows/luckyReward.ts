import { ids, items, list, record } from '../shapes';

/** What a lucky number wins, by activity. Only the first row counts. */
export const luckyReward = list(
  record({
    /** Packs of `tongyong`, "#"-joined: the first that shows is sold. */
    giftId: ids('tongyong'),
    luckyReward: items,
  }),
);
