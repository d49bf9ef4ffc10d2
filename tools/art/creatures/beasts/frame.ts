/** What all parts of a four-legged beast hang on: its measures, its bones and what it is made of. */
import type { Stuff } from '../../solid/Mesh';
import type { Vec } from '../../solid/vec';
import type { Look } from '../Creature';
import { Rig } from '../Rig';
import type { BeastShape } from './shapes';

/**
 * Turns the plain numbers of a shape into leg joints, a rig, a nose point and the main furs. The
 * legs come first, because the rig takes both its leg bones and its leg chains from them, and the
 * meshes later reuse the same joints. All positions belong to the rest pose, with y up, z towards
 * the head and the L side at positive x.
 */
const legsOf = ({ high, long, wide }: BeastShape) =>
  (['FL', 'FR', 'BL', 'BR'] as const).map((name) => {
    const x = (name[1] === 'L' ? 1 : -1) * wide;
    const front = name[0] === 'F';
    const z = front ? long : -long;
    const knee: Vec = front ? [x, high * 0.46, z - 3] : [x, high * 0.5, z - 8];
    return { name, x, z, front, knee, foot: [x, 4, front ? z + 1 : z - 3] as Vec };
  });

/**
 * The rump is the root, so turning it carries the whole beast, while front legs hang on the chest
 * and rear legs on the rump.
 */
function rigOf(s: BeastShape, legs: ReturnType<typeof legsOf>): Rig {
  const { high, long } = s;
  return new Rig(
    {
      rump: { at: [0, high, -long] },
      chest: { at: [0, high, 0], parent: 'rump' },
      neck: { at: [0, high + 4, long], parent: 'chest' },
      head: { at: s.neck, parent: 'neck' },
      jaw: { at: [0, s.head[1] - s.skull * 0.3, s.head[2]], parent: 'head' },
      tail: { at: s.tail[0]!, parent: 'rump' },
      tailEnd: { at: s.tail[1]!, parent: 'tail' },
      ...Object.fromEntries(
        legs.flatMap(({ name, x, z, front, knee, foot }) => [
          [`up${name}`, { at: [x, high - 4, z] as Vec, parent: front ? 'chest' : 'rump' }],
          [`low${name}`, { at: knee, parent: `up${name}` }],
          [`foot${name}`, { at: foot, parent: `low${name}` }],
        ]),
      ),
    },
    legs.map(({ name, front }) => ({
      upper: `up${name}`,
      lower: `low${name}`,
      foot: `foot${name}`,
      pole: front ? [0, 0, 1] : [0, 0.2, 1],
    })),
  );
}

/**
 * The look must have main and back colours. A wolf's nose lands at y 84 - 10.5 * 0.42 = 79.59 and
 * z 55 + 5.25 + 15 = 75.25.
 */
export function frameOf(shape: BeastShape, { colors }: Look) {
  const legs = legsOf(shape);
  const [, headY, headZ] = shape.head;
  const fur: Stuff = { color: colors.main!, gloss: 0.12 };
  const back: Stuff = { color: colors.back! };
  return {
    shape,
    colors,
    legs,
    rig: rigOf(shape, legs),
    nose: [0, headY - shape.skull * 0.42, headZ + shape.skull * 0.5 + shape.snout] as Vec,
    fur,
    back,
  };
}
export type Frame = ReturnType<typeof frameOf>;
