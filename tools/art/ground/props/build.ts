/** Stuffs and shorthands that the things on maps are built with. */
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { type Bit, sculpt } from '../../solid/sculpt';
import type { Shape } from '../../solid/shapes';
import type { Vec } from '../../solid/vec';
import type { LookName } from '../textures';

/**
 * Bone list handed to `sculpt` and `loft`. `bit` and `rounded` spell the same bone name by hand,
 * so a change here must be made there too.
 */
export const ALL = ['all'];

/**
 * The spread leaves the `paint` key out when no painter is given, instead of setting it to
 * undefined.
 */
export const bit = (shape: Shape, stuff: Stuff, paint?: Bit['paint']): Bit => ({
  bone: 'all',
  shape,
  stuff,
  ...(paint && { paint }),
});

export const melt = (bits: Bit[], blend = 2, cell = 2): Mesh[] => [sculpt({ bits, blend, cell }, ALL)];
export const wood: Stuff = { color: '#5a3d25', gloss: 0.15 };
export const woodDark: Stuff = { color: '#35231a' };
export const stone: Stuff = { color: '#77726a', gloss: 0.1 };
export const iron: Stuff = { color: '#2f3036', gloss: 0.5, metal: 0.4 };
export const bone: Stuff = { color: '#b5a98c', gloss: 0.15 };
export const flame: Stuff = { color: '#ff9a2e', glow: 1.6 };

export const rocks: Record<LookName, Stuff> = {
  town: { color: '#757064' },
  meadow: { color: '#7b7768' },
  cave: { color: '#4a4754' },
  scorched: { color: '#4d403a' },
  snow: { color: '#6d727b' },
};

/**
 * Rib heights count up from `at[1]`: a rib at 152 on a base of 14 stands at 166. One radius serves
 * as width and depth.
 */
export const rounded = (at: Vec, ribs: [y: number, r: number, stuff: Stuff][], sides = 12): Mesh =>
  loft(
    {
      bone: 'all',
      sides,
      ribs: ribs.map(([y, r, stuff]) => ({ at: [at[0], at[1] + y, at[2]], width: r, depth: r, stuff })),
    },
    ALL,
  );

/** A shape with a rough surface. */
export const rough = (shape: Shape, by: number, seed: number, fine = 9): Shape => ({
  ...shape,
  // A noise value of 0.5 leaves the surface where it was; 0.7 with `by` 13 adds 2.6 to the
  // distance. A larger `fine` stretches the lumps.
  distance: (x, y, z) =>
    shape.distance(x, y, z) +
    (clouds((x + z * 0.7) / fine + 50, (y + z * 0.4) / fine + 50, 3, seed) - 0.5) * by,
});
