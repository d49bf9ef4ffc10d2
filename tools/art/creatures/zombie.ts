/** A drowned man who still walks. */
import { both } from '../figures/body';
import { dressed } from '../figures/outfits';
import type { Stuff } from '../solid/Mesh';
import { bit, type Part } from '../solid/sculpt';
import { ball } from '../solid/shapes';
import type { Creature, Look } from './Creature';
import { upright } from './upright';

/**
 * Leather gets the same colour as the skin, so leather pieces don't stand out from the body. The
 * look must bring main and cloth.
 */
export function zombie({ colors }: Look): Creature {
  const parts = dressed({
    sex: 1,
    cut: 'plain',
    skin: colors.main!,
    hair: '#2a2a22',
    long: true,
    colors: { main: colors.cloth!, under: '#23281f', trim: '#1a1a14', leather: colors.main! },
  });
  const moss: Stuff = { color: '#3f5a2a' };
  // The moss sits off the middle on purpose of shape: one patch each on chest, head and right arm,
  // while the glowing eyes come as a pair.
  const drips: Part = {
    cell: 1.5,
    blend: 1.5,
    bits: [
      bit('chest', ball([9, 137, 4], [9, 4, 8]), moss),
      bit('head', ball([-3, 169, -1], [7, 4, 7]), moss),
      bit('armR', ball([-22, 132, 2], [7, 4, 6]), moss),
      ...both((x) => [bit('head', ball([x * 3.6, 159.6, 9.2], 1.5), { color: '#c8ff8a', glow: 1.3 })]),
    ],
  };
  // Both arms reach forward and keep a tenth of their swing as a bob up and down: a hand at depth
  // 20 gives heights of 4 right and -8 left.
  return upright([...parts, drips], [], (s) => ({
    handR: [-2, 2 + s.handR[2] * 0.1, 42],
    handL: [-4, -6 - s.handL[2] * 0.1, 40],
    elbowR: [1, -0.6, 0],
    elbowL: [1, -0.6, 0],
    head: [8, 18, 12],
    chest: [s.chest[0], 12, 6],
  }));
}
