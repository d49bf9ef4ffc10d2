/** What phones show where gains would stand, which then go above it. */
export const offered = {
  /** The left edge of an offer beside the keys, and its upper one. */
  from: Infinity,
  top: 0,
  /** A card stands beside the tasks. */
  card: false,
};
