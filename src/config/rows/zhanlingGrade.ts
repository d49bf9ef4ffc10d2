import { id, int, items, list, record } from '../shapes';

/** The cards of a day pass, by activity. One is paid with items, one with money. */
export const zhanlingGrade = list(
  record({ id: int, activityId: id('activitys'), cost: items, rechargeId: id('recharge') }),
);
