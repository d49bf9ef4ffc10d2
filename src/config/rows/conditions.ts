import { id, int, record, text } from '../shapes';

/** One thing that can be asked of the player, named by condition texts. */
export const conditions = record({
  id: int,
  /** Which test it is. */
  conditionType: int,
  conditionParam: text,
  conditionParam2: text,
  /** The text of `lang` that tells it, with a place for the parameter. */
  show: id('lang'),
  /** The text that tells what is missing. */
  txt: text,
});
