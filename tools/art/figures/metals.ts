/** What gear is made of. */
import type { Stuff } from '../solid/Mesh';
import type { Loft } from '../solid/loft';
import type { Part } from '../solid/sculpt';

/**
 * Either list may be left out: hats give only parts, while held weapons give lofts and add parts
 * for their solid shapes.
 */
export interface GearPieces {
  parts?: Part[];
  lofts?: Loft[];
}

export interface GearColors {
  main: string;
  trim: string;
  /**
   * Optional, so whatever reads it needs its own answer for undefined.
   */
  glow?: string;
  /** Of wood or bone instead of steel. */
  dull?: boolean;
}

export const wood: Stuff = { color: '#4a2f1d', gloss: 0.3 };
export const steel = (color: string): Stuff => ({ color, gloss: 0.9, metal: 0.9 });
export const gold = (color: string): Stuff => ({ color, gloss: 0.7, metal: 0.8 });
export const light = (color: string, glow = 1.2): Stuff => ({ color, gloss: 0.8, glow });
