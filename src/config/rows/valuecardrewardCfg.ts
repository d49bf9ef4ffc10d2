import { each, id, int, items, record } from '../shapes';

/** A value card, by what buys it. */
export const valuecardrewardCfg = record({
  actId: id('activitys'),
  rechargeid: id('recharge'),
  type: int,
  money: int,
  desItem: each('item'),
  /** The item that stands for it. */
  rateItem: items,
  /** What buying it gives. */
  rateFirst: items,
});
