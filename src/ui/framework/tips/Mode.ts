/** Where a tooltip's item is shown: decides what it tells. */
export const Mode = {
  bag: 1,
  worn: 2,
  /** On the player whom the hero looks at. */
  viewed: 4,
  strengthened: 6,
  /** In the seller's bag, and among the own offers, of the auction. */
  forSale: 7,
  compared: 8,
  offered: 9,
  beastSouls: 12,
  fusion: 13,
  beastInfusion: 15,
} as const;
