import { dict, int, items, record, text } from '../shapes';

/** The awakening of a skill, by skill and level. */
export const skillawareness = dict(
  record({
    attribute: text,
    /** The cost of the step from this level. */
    cost: items,
    skillName: text,
    special_information: text,
    /** Where the skill stands in the list; in row 0. */
    priority: int,
  }),
);
