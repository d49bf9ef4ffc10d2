import { each, int, record } from '../shapes';

/** What the fighters of a battle between servers may choose from. */
export const buffchoose = record({
  id: int,
  /** The skill that goes with it, and its level: "id#level". */
  skillId: each('skill'),
});
