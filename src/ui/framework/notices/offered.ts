/** What phones show where gains would stand, which then go above it. */
export const offered = {
  /** A card stands beside the tasks. */
  card: false,
  /** An item is offered. */
  item: false,
  /** Somebody talks to the hero: his panel lies over their place, and an item is offered beside it. */
  talk: false,
};
