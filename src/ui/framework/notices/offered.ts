/** What phones show where gains would stand, which then go above it. */
export const offered = {
  /** A card stands beside the tasks. */
  card: false,
  /** An item is offered. */
  item: false,
};
