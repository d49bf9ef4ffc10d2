import { id, int, items, list, record, text } from '../shapes';

/** The cards of a day pass, by activity. One is paid with items, one with money. */
export const zhanlingGrade = list(
  record({
    id: int,
    activityId: id('activitys'),
    /** 1 paid with items, 2 with money. */
    type: int,
    desc: text,
    text,
    cost: items,
    rechargeId: id('recharge'),
  }),
);
