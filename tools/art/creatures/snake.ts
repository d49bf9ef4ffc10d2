/** A snake that winds along the ground. */
import type { Stuff } from '../solid/Mesh';
import { bit, type Bit, sculpt } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { type Bone, Rig, type Stand } from './Rig';
import { SIDES } from './bits';

/** A chain of bones that winds along the ground, its head raised. */
export function snake({ colors }: Look): Creature {
  const skin: Stuff = { color: colors.main!, gloss: 0.5 };
  const back: Stuff = { color: colors.back!, gloss: 0.5 };
  const belly: Stuff = { color: colors.belly!, gloss: 0.4 };
  // Twelve bones 9.5 apart put b0 at z 26 and b11 at z -78.5; the tail tip lies one step further,
  // at -88.
  const count = 12;
  const long = 9.5;
  const bones: Record<string, Bone> = {};
  // For the first bone i is 0, and spreading 0 adds nothing, so b0 gets no parent and becomes the
  // root of the chain.
  for (let i = 0; i < count; i++)
    bones[`b${i}`] = { at: [0, 5, 26 - i * long], ...(i && { parent: `b${i - 1}` }) };
  // The neck grows forward from b0 while the body runs back from it, so a turn of b0 carries both.
  // Object.assign would not check these entries against Bone, hence the satisfies.
  Object.assign(bones, {
    n1: { at: [0, 6, 30], parent: 'b0' },
    n2: { at: [0, 6, 41], parent: 'n1' },
    n3: { at: [0, 6, 52], parent: 'n2' },
    head: { at: [0, 6, 62], parent: 'n3' },
    jaw: { at: [0, 4.5, 63], parent: 'head' },
  } satisfies Record<string, Bone>);
  const rig = new Rig(bones);
  // The belly is tested first, so the bands stop at y 3. Adding 400 keeps the remainder positive:
  // a plain -10 % 13 is -10 and would count as back colour. Each 13 units hold 5 of back and 8 of
  // skin.
  const rings: Bit['paint'] = (_x, y, z) => (y < 3 ? belly : (z + 400) % 13 < 5 ? back : undefined);
  const thick = (i: number) => 6.4 * Math.sin(Math.PI * (0.28 + 0.7 * (1 - i / count))) ** 0.7;
  const bits: Bit[] = [];
  // Each segment ends at the place and thickness where the next begins, so the skin has no steps;
  // the last one instead drops to y 3 and narrows to 0.8.
  for (let i = 0; i < count; i++)
    bits.push(
      bit(
        `b${i}`,
        limb(
          [0, 5, 26 - i * long],
          [0, i === count - 1 ? 3 : 5, 26 - (i + 1) * long],
          thick(i),
          i === count - 1 ? 0.8 : thick(i + 1),
        ),
        skin,
        rings,
      ),
    );
  bits.push(
    bit('n1', limb([0, 6, 26], [0, 6, 41], 6, 6.4), skin, rings),
    bit('n2', limb([0, 6, 41], [0, 6, 52], 6.4, 6), skin, rings),
    bit('n3', limb([0, 6, 52], [0, 6, 63], 5.8, 4.6), skin, rings),
    bit('head', ball([0, 7.5, 69], [6.6, 4.2, 9]), skin, (_x, y) => (y > 10 ? back : undefined)),
    bit('jaw', ball([0, 4, 69], [5.4, 2, 8]), belly),
  );
  // Eyes, fangs and tongue go into a second mesh with a finer cell and less blend. The tongue
  // hangs on the jaw bone and moves with it.
  const sharp = [
    ...SIDES.flatMap((x) => [
      bit('head', ball([x * 4.6, 9.6, 72], 1.5), { color: colors.eye!, glow: 1.2 }),
      bit('head', limb([x * 2.4, 4, 76], [x * 2.4, 0.5, 76.5], 0.7, 0.25), { color: '#efe6d0' }),
    ]),
    bit('jaw', limb([0, 4.8, 76], [0, 4.4, 86], 0.7, 0.4), { color: '#b01e2a', glow: 0.2 }),
  ];
  // Bends the neck up and then back again. The four turns add up to only a tenth of up: for 58
  // they are -58, -43.5, 34.8 and 60.9, which leaves -5.8, so the head stays almost level.
  const raise = (up: number, strike = 0): Record<string, Vec> => ({
    n1: [0, -up, 0],
    n2: [0, -up * 0.75 + strike, 0],
    n3: [0, up * 0.6 + strike * 0.4, 0],
    head: [0, up * 1.05 - strike, 0],
  });
  // Each bone lags the one before by 1/6.5 of a cycle, so the body shows about one and two thirds
  // waves. The cosine repeats when t grows by 1, which closes the walk. The root turns at 0.4 of
  // the width since it swings the neck as well.
  const wind = (t: number, wide: number): Record<string, Vec> =>
    Object.fromEntries(
      Array.from({ length: count }, (_, i) => [
        `b${i}`,
        [Math.cos((t - i / 6.5) * TAU) * wide * (i ? 1 : 0.4), 0, 0],
      ]),
    );
  const curl = wind(0.15, 46);
  // Shifts each pose 34 forward on top of its own move, so moves below are relative to that place.
  const pose = ({ move: [x, y, z] = [0, 0, 0], ...s }: Stand) => rig.pose({ ...s, move: [x, y, z + 34] });
  // In the turns a later key replaces an earlier one whole, so an n2 or n1 written after raise
  // wins over it and must stay behind the spread. The last death pose leaves raise out, so the
  // neck is no longer lifted.
  return {
    meshes: [
      sculpt({ bits, blend: 1.4, cell: 1.3 }, rig.names),
      sculpt({ bits: sharp, blend: 0.2, cell: 0.6 }, rig.names),
    ],
    face: { at: [0, 7, 67], bone: rig.names.indexOf('head'), reach: 15 },
    rest: rig.rest,
    stand: [0, 1, 2, 3].map((i) =>
      pose({
        turns: { ...curl, ...raise(58 + i * 2), n2: [i * 5 - 7, -44, 0], jaw: [0, i === 3 ? 14 : 0, 0] },
      }),
    ),
    walk: round(6, (t) => pose({ turns: { ...wind(t, 42), ...raise(34) } })),
    attack: [
      pose({ turns: { ...curl, ...raise(74), jaw: [0, 12, 0] } }),
      pose({ move: [0, 0, -7], turns: { ...curl, ...raise(84), jaw: [0, 30, 0] } }),
      pose({ move: [0, 0, 20], turns: { ...wind(0.3, 16), ...raise(24, 8), jaw: [0, 44, 0] } }),
      pose({ move: [0, 0, 8], turns: { ...curl, ...raise(44), jaw: [0, 6, 0] } }),
    ],
    hurt: [pose({ move: [0, 0, -8], turns: { ...curl, ...raise(72), n2: [34, -40, 0], jaw: [0, 34, 0] } })],
    die: [
      pose({ turns: { ...curl, ...raise(60), n2: [40, -30, 0], jaw: [0, 34, 0] } }),
      pose({ turns: { ...wind(0.3, 24), ...raise(26), n1: [20, -20, 40] } }),
      pose({ turns: { ...wind(0.4, 20), n1: [24, 0, 90], n2: [20, 0, 40], jaw: [0, 24, 0] } }),
    ],
  };
}
