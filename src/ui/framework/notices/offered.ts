/** What phones show where gains would stand, which then go above it. */
export const offered = {
  /** The left edge of an offer beside the keys. */
  from: Infinity,
  /** A card stands beside the tasks. */
  card: false,
};
