/** From this rebirth on the hero counts in steps of sainthood. */
const SAINT = 100;

/** "3转80级"; the sainthood that follows a hundred rebirths has steps and no levels. */
export function levelText(rebirth: number | undefined, level: number): string {
  if (!rebirth) return `${level}级`;
  return rebirth > SAINT ? `化圣${rebirth - SAINT}阶` : `${rebirth}转${level}级`;
}

/** The same in signs of the number font: "3z80j". */
export const levelSigns = (rebirth: number | undefined, level: number): string =>
  `${rebirth ? `${rebirth}z` : ''}${level}j`;
