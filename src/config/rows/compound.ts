import { conditions, dict, int, items, list, record, text } from '../shapes';

/** A recipe by its id. The build gathers these rows from `compound`. */
export const compound_id = record({
  id: int,
  type: int,
  /** Set: worn pieces count among the materials. */
  type3: int,
  /** 1 makes something, 2 takes it apart; others are listed while their materials are at hand. */
  type4: int,
  name: text,
  /** The name of its group. */
  name2: text,
  /** Materials. */
  itemid1: items,
  product: items,
  /** In hundredths of a percent. */
  probability: int,
  /** What every failure adds to it. */
  probabilityUp: int,
  /** Set: a failure leaves the materials. */
  itemSave: int,
  /** What makes sure of it. */
  baiFenbai: items,
  /** Set: the row only shows something. */
  prompt: text,
  /** Set: it asks first, with this row of `tipsBox` if above 1. */
  prompt1: int,
  /** Set: many can be made at once. */
  prompt2: int,
  condition: conditions,
  condition3: conditions,
  /** Set: the recipe is closed while it holds. */
  closeCondition: conditions,
  /** Set: the skilled are told that they save something. */
  jiqiao: int,
  /** How often in all; 0 for any number. */
  time: int,
  /** 1: the recipe is gone once it was made so often. */
  pageHide: int,
  /** Gear is listed while it is better than the own by 1 to this many grades. */
  showLevel: int,
  /** Ways to the materials: "text&link&condition|...". */
  access: text,
});

/** A group of recipes: lists of recipes by sub-group. The first recipe of sub-group 1 gives the group's type. */
export const compound = dict(list(compound_id));
