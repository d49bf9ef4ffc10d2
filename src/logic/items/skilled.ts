const COINS = 1;
const SHARE = 0.8;

/** What skilled hands need of a material, for the recipes that tell so: fewer coins. */
export const skilledCount = (itemId: number, count: number): number =>
  itemId === COINS ? Math.ceil(count * SHARE) : count;
