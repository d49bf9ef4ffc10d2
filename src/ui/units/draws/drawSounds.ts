/** What draws sound like. */
export const DrawSound = {
  /** The light has gone on by one. */
  STEP: 501,
  WON: 502,
  /** A prize that stands out among the others. */
  GREAT: 503,
  CRACK: 504,
} as const;
