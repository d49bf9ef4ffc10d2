/** The height of the stages for which places above the bottom are meant. */
const USUAL = 720;

/** Where something begins that stands above the bottom: on a low stage as far below the hero as on the usual one. */
export const belowHero = (height: number, aboveBottom: number): number =>
  Math.max(height, (height + USUAL) / 2) - aboveBottom;
