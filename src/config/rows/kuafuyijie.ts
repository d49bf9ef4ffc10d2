import { conditions, int, record, text } from '../shapes';

/** A world beyond, in the window of the battlefields between servers. */
export const kuafuyijie = record({
  /** Its kind, which is its key too. */
  index: int,
  namebtn: text,
  conditions,
  deliverid: int,
  /** Two item lists, two models and two texts of `lang`, "|"-joined. */
  itemid: text,
  effect: text,
  tips: text,
});
