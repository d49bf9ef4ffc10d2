/** Sabers, swords, staffs and shields. */
import type { Stuff } from '../solid/Mesh';
import type { Loft, Rib } from '../solid/loft';
import { bit, type Bit } from '../solid/sculpt';
import { ball, block, carved, chain, limb, ring } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { type GearPieces, type GearColors, wood, steel, gold, light } from './metals';
import { PEOPLE_BONES as B, type PeopleBone } from './people';

/** Held things stand upright in the hand: y along them, z where the edge looks. */
const held = (bone: PeopleBone, parts: Loft[], shapes: Bit[] = []): GearPieces => ({
  lofts: parts.map((l) => ({ ...l, from: B[bone] })),
  ...(shapes.length && { parts: [{ cell: 1.3, blend: 0.6, bits: shapes }] }),
});

/**
 * y counts from the hand, upwards along the thing; z shifts the rib towards the edge, which is how
 * blades get their curve.
 */
const rib = (y: number, width: number, depth: number, stuff: Stuff, z = 0): Rib => ({
  at: [0, y, z],
  width,
  depth,
  stuff,
});

/**
 * The lowest rib is half as wide again and narrows within 1.5 units, which makes a small knob at
 * the end.
 */
const grip = (bone: PeopleBone, low: number, high: number, r = 1.7, stuff = wood): Loft => ({
  bone,
  ribs: [rib(low, r * 1.5, r * 1.5, stuff), rib(low + 1.5, r, r, stuff), rib(high, r, r, stuff)],
});

/**
 * Four sides with the width laid along z make a flat blade whose edge looks where the stance's
 * edge vector points.
 */
const edged = (bone: PeopleBone, ribs: Rib[]): Loft => ({ bone, ribs, sides: 4, across: [0, 0, 1] });
/**
 * Solid shapes stand in the model's own rest space, so the bone's rest place must be added; lofts
 * count from the hand and get it through from.
 */
const onHand = (bone: PeopleBone, v: Vec): Vec => [B[bone][0] + v[0], B[bone][1] + v[1], B[bone][2] + v[2]];

export function saber({ main, trim, glow }: GearColors): GearPieces {
  // Glow lights the blade faintly and its outer part more strongly; without it both are steel, the
  // outer part paler.
  const blade = glow ? { ...steel(main), glow: 0.25 } : steel(main);
  const edge = glow ? light(glow, 0.8) : steel('#dfe6ee');
  // The edge ribs move from z 0.6 near the guard to 10 at the tip, which bends the blade forwards
  // while the width shrinks from 8.8 to 0.4. The thin gold strip has negative z and so runs along
  // the back.
  return held(
    'itemR',
    [
      grip('itemR', -15, 8),
      edged('itemR', [
        rib(8, 4.6, 1.5, gold(trim)),
        rib(12, 5.2, 1.5, blade, 0.6),
        rib(34, 6.4, 1.4, blade, 0.4),
        rib(60, 8.2, 1.3, blade, 0.8),
        rib(78, 8.8, 1.2, edge, 1.6),
        rib(92, 5, 0.9, edge, 5),
        rib(101, 0.4, 0.3, edge, 10),
      ]),
      edged('itemR', [rib(14, 1.4, 2.2, gold(trim), -4.4), rib(72, 1.4, 1.9, gold(trim), -6.2)]),
    ],
    [bit('itemR', ball(onHand('itemR', [0, 9, 0]), [3.4, 2.2, 7.4]), gold(trim))],
  );
}

export function sword({ main, trim, glow, dull }: GearColors): GearPieces {
  // Dull wins over glow: a wooden sword has neither metal nor light, and its tip is the same stuff
  // as the blade.
  const blade = dull ? { color: main } : glow ? { ...steel(main), glow: 0.4 } : steel(main);
  const tip = dull ? blade : glow ? light(glow, 0.9) : steel('#e9eef2');
  // All blade ribs keep z at 0, so it is straight. The last loft is a tassel that starts just
  // below the grip and drifts back to z -8; it belongs to the same bone and doesn't swing by
  // itself.
  return held(
    'itemR',
    [
      grip('itemR', -13, 7, 1.5),
      edged('itemR', [
        rib(7, 3.8, 1.4, blade),
        rib(70, 3.4, 1.2, tip),
        rib(84, 2.4, 0.9, tip),
        rib(92, 0.2, 0.2, tip),
      ]),
      {
        bone: 'itemR',
        ribs: [
          rib(-14, 0.8, 0.8, { color: trim }),
          rib(-24, 1.6, 1.6, { color: trim }, -3),
          rib(-36, 0.5, 0.5, { color: trim }, -8),
        ],
      },
    ],
    [bit('itemR', block(onHand('itemR', [0, 7.5, 0]), [2, 1.7, 7], 1.2), gold(trim))],
  );
}

export function staff({ main, trim, glow = '#ff7a30' }: GearColors): GearPieces {
  const shaft: Stuff = { color: main, gloss: 0.4 };
  // Middle of the glowing ball, which the ring and horns are measured from. The shaft ends at 46,
  // and the gold socket from 44 to 53 bridges the way up to the ball.
  const at = onHand('itemR', [0, 62, 0]);
  // The ring is rolled by 90 degrees to stand upright in the plane of the edge. The horns start 7
  // up and 8 aside, about 10.6 from the middle, and so grow out of the ring of radius 10.5.
  return held(
    'itemR',
    [
      {
        bone: 'itemR',
        ribs: [
          rib(-64, 1.3, 1.3, gold(trim)),
          rib(-56, 1.7, 1.7, gold(trim)),
          rib(-55, 1.6, 1.6, shaft),
          rib(46, 1.9, 1.9, shaft),
        ],
      },
    ],
    [
      bit('itemR', ball(at, 5.4), light(glow, 1.6)),
      bit('itemR', ring(at, 10.5, 1.7, turn(0, 0, 90)), gold(trim)),
      bit('itemR', limb(onHand('itemR', [0, 44, 0]), onHand('itemR', [0, 53, 0]), 2.2, 3.4), gold(trim)),
      ...[-1, 1].map((z) =>
        bit(
          'itemR',
          chain(
            [
              [at[0], at[1] + 7, at[2] + z * 8],
              [at[0], at[1] + 15, at[2] + z * 11],
              [at[0], at[1] + 23, at[2] + z * 7],
            ],
            1.9,
            0.6,
          ),
          gold(trim),
        ),
      ),
    ],
  );
}

export function shield({ main, trim }: GearColors): GearPieces {
  const [x, y, z] = B.itemL;
  // Placed from the hand's rest point but bound to the forearm, so the shield follows the arm and
  // ignores where itemL points.
  const at: Vec = [x + 5, y - 2, z + 3];
  // The ball cut away is shifted 5 inwards, which hollows the side towards the body. The gold rim
  // begins where the stretched distance passes 11.5: 12 up and 6 forwards gives 11.7 and is gold.
  return {
    parts: [
      {
        cell: 1.5,
        blend: 0.8,
        bits: [
          bit(
            'foreL',
            carved(
              ball(at, [5, 20, 16], turn(0, 0, -40)),
              ball([at[0] - 5, at[1], at[2]], [6, 20, 16], turn(0, 0, -40)),
            ),
            steel(main),
            (_px, py, pz) => (Math.hypot((py - at[1]) / 1.2, pz - at[2]) > 11.5 ? gold(trim) : undefined),
          ),
          bit('foreL', ball([at[0] + 3.6, at[1] + 1, at[2]], [3.4, 5, 5]), gold(trim)),
        ],
      },
    ],
  };
}
