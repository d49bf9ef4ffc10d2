/** What some beasts have besides: a mane, armour, a saddle, glowing antlers. */
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { bit, type Bit, sculpt } from '../../solid/sculpt';
import { ball, chain, limb } from '../../solid/shapes';
import type { Frame } from './frame';

/**
 * Adds the optional parts of a beast as separate meshes, chosen by the flags of its shape. The
 * mane gives many small lofts, while each of the others is sculpted into one mesh. All of them
 * read their places from the shape's measures and hang on the chest, neck or head bone, so they
 * follow the same poses as the body without motions of their own.
 */
function maneOf({ shape: s, rig, fur, back }: Frame): Mesh[] {
  const { high, long } = s;
  const meshes: Mesh[] = [];
  for (let i = 0; i < 15; i++) {
    const t = i / 14;
    // With t = i / 14 the first nine tufts, up to 8 / 14 = 0.571, stand on the back and the last
    // six on the neck.
    const neck = t > 0.62;
    // The factor 2.6 stretches the remaining 0.38 of t to about the whole way from the shoulders
    // to the neck joint: 0.38 * 2.6 = 0.988.
    const z = neck ? long + (t - 0.62) * 2.6 * (s.neck[2] - long) : -long * 0.6 + t * 2.4 * long;
    const y = neck
      ? high + s.chest[1] * 0.8 + (t - 0.62) * 2.6 * (s.neck[1] - high - 2)
      : high + s.chest[1] * 0.86;
    // Cycles through -1, 0 and 1, which staggers the tufts sideways.
    const x = (i % 3) - 1;
    meshes.push(
      loft(
        {
          bone: neck ? 'neck' : 'chest',
          sides: 4,
          ribs: [
            { at: [x * 3, y - 4, z], width: 3.4, depth: 4, stuff: back },
            { at: [x * 4.5, y + 8 + (i % 2) * 3, z - 9], width: 0.3, depth: 0.3, stuff: fur },
          ],
        },
        rig.names,
      ),
    );
  }
  return meshes;
}

function armourOf({ shape: s, rig }: Frame): Mesh {
  const { high, long, skull: r } = s;
  const [, hy, hz] = s.head;
  const iron: Stuff = { color: '#3d3f46', gloss: 0.7, metal: 0.8 };
  const gold: Stuff = { color: '#a8853e', gloss: 0.6, metal: 0.7 };
  // The plates reach 12 along z from their centres, so gold beyond 8.5 forms their front and rear
  // rims. All three hang on the chest bone, even the rearmost.
  const plates: Bit[] = [-0.75, 0, 0.8].map((k) =>
    bit(
      'chest',
      ball([0, high + 9, long * k], [s.chest[0] * 1.06, s.chest[1] * 0.98, 12]),
      iron,
      (x, y, z) => (Math.abs(z - long * k) > 8.5 || y < high + 2 ? gold : undefined),
    ),
  );
  plates.push(
    bit('head', ball([0, hy + 5, hz], [r * 0.95, r * 0.8, r * 1.05]), iron, (x) =>
      Math.abs(x) < 2 ? gold : undefined,
    ),
  );
  // The same three places as the plates above, so both lists must change together. Middle spikes
  // rise from high + 26 to high + 46, side ones from high + 21 to high + 37 while leaning
  // outwards.
  for (const k of [-0.75, 0, 0.8])
    for (const x of [-1, 0, 1])
      plates.push(
        bit(
          'chest',
          limb(
            [x * 13, high + 26 - Math.abs(x) * 5, long * k],
            [x * 20, high + 46 - Math.abs(x) * 9, long * k - 3],
            3.4,
            0.6,
          ),
          gold,
        ),
      );
  return sculpt({ bits: plates, blend: 0.6, cell: 1.6 }, rig.names);
}

function saddleOf({ shape: s, colors, rig }: Frame): Mesh {
  const { high } = s;
  const cloth: Stuff = { color: colors.saddle ?? '#6a1c16' };
  const trim: Stuff = { color: '#b98a3e', gloss: 0.5, metal: 0.5 };
  const leather: Stuff = { color: '#2c1a10', gloss: 0.4 };
  const [w, h] = s.belly;
  // Only high and belly set the height. Tiger and qilin inherit both from the horse, so on all
  // three the leather seat centres at 80 + 19 + 1 = 100.
  const seat: Bit[] = [
    bit('chest', ball([0, high + 2, -2], [w * 1.13, h * 1.1, 20]), cloth, (_x, y, z) => {
      if (y < high - 11) return trim;
      return Math.abs(z + 2) > 15.5 ? trim : undefined;
    }),
    bit('chest', ball([0, high + h + 1, -3], [9, 4.5, 13]), leather),
    bit('chest', ball([0, high + h + 5, 10], [4, 5, 3]), trim),
    bit('chest', ball([0, high + h + 4, -16], [8, 5, 3]), leather),
  ];
  return sculpt({ bits: seat, blend: 1, cell: 1.6 }, rig.names);
}

function antlersOf({ shape: s, colors, rig }: Frame): Mesh {
  const [, hy, hz] = s.head;
  const glow: Stuff = { color: colors.eye ?? '#ffb02e', glow: 0.8 };
  // The side branch starts at the middle point of the main horn; move both together or it comes
  // loose.
  const horns = [1, -1].flatMap((x): Bit[] => [
    bit(
      'head',
      chain(
        [
          [x * 4, hy + 9, hz - 4],
          [x * 9, hy + 22, hz - 12],
          [x * 12, hy + 36, hz - 10],
        ],
        2.4,
        0.8,
      ),
      glow,
    ),
    bit('head', limb([x * 9, hy + 22, hz - 12], [x * 17, hy + 29, hz - 18], 1.6, 0.5), glow),
  ]);
  return sculpt({ bits: horns, blend: 0.5, cell: 1.3 }, rig.names);
}

/**
 * A shape without any of the four flags gives an empty list, which the caller can spread without a
 * check.
 */
export const trappingsOf = (frame: Frame): Mesh[] => {
  const { mane, armour, saddle, antlers } = frame.shape;
  return [
    ...(mane ? maneOf(frame) : []),
    ...(armour ? [armourOf(frame)] : []),
    ...(saddle ? [saddleOf(frame)] : []),
    ...(antlers ? [antlersOf(frame)] : []),
  ];
};
