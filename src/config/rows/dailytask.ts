import { conditions, each, int, items, link, record, text } from '../shapes';

/** Something to do every day for merit. */
export const dailytask = record({
  id: int,
  openConditions: conditions,
  /** What it counts, as goals number it; nothing in particular. */
  aim: int,
  /** How often. */
  count: int,
  /** The merit that it brings. */
  point: int,
  showAim: text,
  /** "item*count". */
  showReward: each('item'),
  reward: items,
  /** Links "a|b", each with its condition. */
  link: link,
  linkCondition: conditions,
  /** What finishing it at once costs. */
  cost: items,
});
