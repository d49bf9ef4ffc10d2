/** What people carry and wear on the head or back: weapons, shields, hair, hats, wings. */
import type { Stuff } from '../solid/Mesh';
import type { Loft } from '../solid/loft';
import type { Vec } from '../solid/vec';
import { hair, helmet, straw } from './headgear';
import { type GearPieces, type GearColors, light } from './metals';
import { saber, sword, staff, shield } from './weapons';

/** Rows of feathers that fan out from the shoulder blades. */
function wings({ main, trim, glow }: GearColors): GearPieces {
  // With a glow colour the feathers shine and their tips become light; otherwise the tips take the
  // trim.
  const feather: Stuff = glow ? { color: main, glow: 0.5, gloss: 0.4 } : { color: main, gloss: 0.3 };
  const tip: Stuff = glow ? light(glow, 1) : { color: trim, gloss: 0.4 };
  const lofts: Loft[] = [];
  for (const x of [1, -1])
    for (let row = 0; row < 2; row++)
      for (let i = 0; i < 7; i++) {
        // The fan goes from -18 to 108 degrees. Since the sine is subtracted in `way`, the first
        // feather points up and the last one down.
        const a = (-18 + i * 21) * (Math.PI / 180);
        // The third feather is the longest, 62 in the first row and 34 in the second. The last of
        // the first row is about 42.
        const long = (row ? 34 : 62) * (1 - Math.abs(i - 2) * 0.08);
        const way: Vec = [x * Math.cos(a) * 0.95, Math.sin(a) * -1 + 0.55, -0.32];
        const root: Vec = [x * (6 + i * 1.2), 136 - i * 2, -11 - row * 1.2];
        // The sine arches the feather, most of all near its middle.
        const at = (t: number): Vec => [
          root[0] + way[0] * long * t,
          root[1] + way[1] * long * t + Math.sin(t * 3) * 4,
          root[2] + way[2] * long * t,
        ];
        lofts.push({
          bone: 'chest',
          sides: 4,
          across: [0.2, 1, 0],
          ribs: [
            { at: at(0), width: 1.6, depth: 0.8, stuff: feather },
            { at: at(0.35), width: 5.4, depth: 0.8, stuff: feather },
            { at: at(0.8), width: 4.6, depth: 0.6, stuff: row ? feather : tip },
            { at: at(1), width: 0.3, depth: 0.2, stuff: tip },
          ],
        });
      }
  return { lofts };
}

/**
 * The keys are the kinds that `Gear` allows, so a new maker added here can be named at once.
 */
export const gearKinds = { saber, sword, staff, shield, hair, helmet, straw, wings };

export interface Gear {
  kind: keyof typeof gearKinds;
  sex?: number;
  colors: GearColors;
}

/**
 * Makers take colours first and sex second; `wings` ignores the latter.
 */
export const gearPieces = ({ kind, colors, sex = 1 }: Gear): GearPieces => gearKinds[kind](colors, sex);
