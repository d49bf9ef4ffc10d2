import { conditions, int, items, record } from '../shapes';

/** A gift for the recharges of a day: five to a cycle, twelve cycles a day. */
export const dailypay = record({
  id: int,
  /** The place that it has among the gifts of its day: the server keeps its state by it. */
  sequence: int,
  /** Yuan of its cycle, and cents of the day; 0 for a free gift. */
  showmoney: int,
  money: int,
  /** The first and the last day of the server on which it is offered. */
  startTime: int,
  overTime: int,
  condition: conditions,
  reward: items,
});
