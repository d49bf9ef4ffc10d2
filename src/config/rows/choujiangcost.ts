import { id, int, items, record } from '../shapes';

/** What the draws of a round cost, in their order. */
export const choujiangcost = record({ id: int, activityid: id('activitys'), cost: items });
