import { conditions, int, items, record } from '../shapes';

/** What being online gives, by tier. */
export const guajiReward = record({
  condition: conditions,
  /** 1: for owners of the month card. */
  yueka: int,
  rewardShow: items,
});
