import { dict, id, int, items, record, text } from '../shapes';

/** What recharging gives to the cutting ring, by activity. */
export const hunhuan_goals = dict(
  record({
    id: int,
    conditions: id('conditions'),
    /** The same for the page of the ring. */
    condition: id('conditions'),
    reward: items,
    help: text,
    effect: id('effect'),
    /** 1: red packets come in half the time, and by themselves. */
    halve: int,
    auto: int,
    /** What red packets are multiplied by, in ten-thousandths: "multiplier#weight&multiplier#weight". */
    mulriple: text,
    /** How much it adds to the chance of that, in hundredths of a percent. */
    probability: int,
  }),
);
