import { conditions, int, link, record, text } from '../shapes';

/** Something that helps with a task which is too hard yet. */
export const taskRecommend = record({
  id: int,
  name: text,
  condition: conditions,
  /** 4 bounties, 10 the first recharge, 29 material bosses, 51 a limited offer: they go when used up. */
  type: int,
  /** A typed link. */
  event: link,
});
