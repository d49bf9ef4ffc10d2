/** Causes of gains that a draw shows first: what is told in words waits for its end. */
export const Drawn = { WHEEL: 572, LONG_WHEEL: 176_230, LUCKY_DRAW: 176_281, TREASURY: 10_794 } as const;

/** Causes of gains that are told in a window or an alert of their own: a box that was opened, and ingots. */
export const Opened = { BOX: 134, INGOTS: 484 } as const;

/** The player's setting that the lucky draw shows at once what is won, while it is 1. */
export const SKIPS_LUCKY_DRAW = 7;
