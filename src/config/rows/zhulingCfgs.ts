import { conditions, gains, int, items, list, record, text } from '../shapes';

/** The levels of spirit infusion of one equipment position. */
export const zhulingCfgs = list(
  record({
    level: int,
    /** Empty at the highest level. */
    itemsId: items,
    /** The chance of the next level, in hundredths of a percent. */
    probability: int,
    mapCondition: conditions,
    /** Shown until the condition holds. */
    conditionTips: text,
    /** The lines that work: the title, then those of `show`. */
    count: int,
    show: gains,
    tips: text,
  }),
);
