import { conditions, each, id, ids, int, record, text } from '../shapes';

/** A world beyond, in the window of the battlefields between servers. */
export const kuafuyijie = record({
  id: int,
  /** Its kind. Each strength of heroes has a row of it, the weakest first. */
  index: int,
  namebtn: text,
  conditions,
  deliverid: id('deliver'),
  /** Two item lists, two models and two texts of `lang`, "|"-joined. */
  itemid: each('item'),
  effect: text,
  tips: ids('lang'),
});
