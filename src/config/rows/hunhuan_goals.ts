import { dict, id, int, record } from '../shapes';

/** What recharging gives to the cutting ring, by activity. */
export const hunhuan_goals = dict(
  record({
    id: int,
    conditions: id('conditions'),
    /** 1: red packets come in half the time, and by themselves. */
    halve: int,
    auto: int,
  }),
);
