import { cm } from '#registry';

const WHITE = 0xffffff;

/** The colour of a text style; white without one. */
export function getCol(styleId: number | string): number {
  const colour = Number.parseInt(cm.textstyle[styleId]?.textColor ?? '', 16);
  return Number.isNaN(colour) ? WHITE : colour;
}
