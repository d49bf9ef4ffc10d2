/** The lords of the dead and of the embers. */
import { both, type Sex } from '../figures/body';
import { dressed } from '../figures/outfits';
import { PEOPLE_BONES as B } from '../figures/people';
import type { Stuff } from '../solid/Mesh';
import type { Loft } from '../solid/loft';
import { bit, type Part } from '../solid/sculpt';
import { ball, chain, ring } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { upright, gearOf, lantern } from './upright';

/** A dead general in old armour who carries the last light. */
export function general({ colors }: Look): Creature {
  // The cape and the main cloth share one colour of the look, while hair, under-cloth and leather
  // are fixed here and cannot be set from the look.
  const parts = dressed({
    sex: 1,
    cut: 'plate',
    shoulders: 'horned',
    skin: colors.skin!,
    hair: '#1a1a1a',
    cape: colors.cloth!,
    colors: {
      main: colors.cloth!,
      under: '#15161a',
      trim: colors.trim!,
      plate: colors.main!,
      leather: '#15110f',
    },
  });
  const { parts: gear, lofts } = gearOf([
    { kind: 'saber', colors: { main: '#3f5a5c', trim: colors.trim!, glow: colors.glow! } },
    { kind: 'helmet', colors: { main: colors.main!, trim: colors.trim!, glow: colors.glow! } },
  ]);
  // A part has one cell and one blend for all its bits, so the small glowing eyes get a part of
  // their own, with low values for both.
  const eyes: Part = {
    cell: 1,
    blend: 0.3,
    bits: both((x) => [
      bit('head', ball([x * 3.6, 159.6, 9.6], [2, 1.5, 1.6]), { color: colors.glow!, glow: 2 }),
    ]),
  };
  // The lantern hangs from a point 5 below the left hand. The callback ignores the stance it is
  // given and returns a fixed hand and elbow, so the lantern arm does not swing where it is
  // applied.
  return upright(
    [...parts, ...gear, eyes, lantern([B.handL[0] + 2, B.handL[1] - 5, 2], 'handL', colors.glow!)],
    lofts,
    () => ({ handL: [10, -24, 30], elbowL: [0.8, -0.6, -0.4] }),
  );
}

/** The colours of a winged lord's body and wings, from their roots to the tips. */
interface Tones {
  /**
   * Not a colour: it goes straight to dressed, 1 for the king and 2 for the queen.
   */
  sex: Sex;
  skin: string;
  hair: string;
  cloth: string;
  under: string;
  leather: string;
  horn: string;
  /**
   * The wing flames take root, deep and bright at 0, 0.3 and 1 of their length; at 0.7 they take
   * the glow of the look instead. The eyes and the spot on the chest use bright too.
   */
  root: string;
  deep: string;
  bright: string;
}

/** The king of embers: horned, winged with fire, molten under his armour. */
export const emberKing = (look: Look): Creature =>
  winged(look, {
    sex: 1,
    skin: '#5a1a0c',
    hair: '#ff7a1e',
    cloth: '#c23a0e',
    under: '#2a0f0a',
    leather: '#1c0d0a',
    horn: '#1d1412',
    root: '#3a1410',
    deep: '#a82a0c',
    bright: '#ffd070',
  });

/** The queen of frost: her wings are ice, and nothing about her has ever melted. */
export const frostQueen = (look: Look): Creature =>
  winged(look, {
    sex: 2,
    skin: '#a9c4d8',
    hair: '#dcecf8',
    cloth: '#3f6f9c',
    under: '#17263a',
    leather: '#1a2430',
    horn: '#6f9cc0',
    root: '#2a4a66',
    deep: '#3c86b8',
    bright: '#e8faff',
  });

/**
 * Builds body, horns and wings for both lords. Tones holds what sets them apart, while trim,
 * plate, glow and blade come from the look and so can differ per creature.
 */
function winged({ colors }: Look, tones: Tones): Creature {
  const fire: Stuff = { color: colors.glow!, glow: 1.5 };
  const hot: Stuff = { color: tones.bright, glow: 1.6 };
  const parts = dressed({
    sex: tones.sex,
    cut: 'plate',
    shoulders: 'horned',
    skin: tones.skin,
    hair: tones.hair,
    colors: {
      main: tones.cloth,
      under: tones.under,
      trim: colors.trim!,
      plate: colors.main!,
      leather: tones.leather,
    },
  });
  // The horn chain climbs from y 168 to 208 and its paint turns to fire above 196, so about the
  // last 12 units glow; lower down, undefined leaves the horn colour.
  const horns: Part = {
    cell: 1.4,
    blend: 0.8,
    bits: [
      ...both((x) => [
        bit(
          'head',
          chain(
            [
              [x * 6, 168, 0],
              [x * 19, 176, -3],
              [x * 25, 192, 2],
              [x * 20, 208, 8],
            ],
            4.2,
            0.8,
          ),
          { color: tones.horn, gloss: 0.6 },
          (_x, y) => (y > 196 ? fire : undefined),
        ),
        bit('head', ball([x * 3.6, 159.6, 9.6], [2.2, 1.5, 1.8]), hot),
      ]),
      bit('chest', ball([0, 127, 11], [5, 6, 4]), hot),
      bit('head', ring([0, 168, 0], 9.4, 1.8), { color: colors.trim!, metal: 0.7, gloss: 0.6 }),
    ],
  };
  const flames: Loft[] = [];
  for (const x of [1, -1])
    for (let i = 0; i < 6; i++) {
      // Six flames fan out on each side at -30, -6, 18, 42, 66 and 90 degrees. The sine is
      // subtracted in way, so the first flame rises most and the last points down.
      const a = ((-30 + i * 24) * Math.PI) / 180;
      // The third flame gets the most, 92, and each step away from it takes off 13, down to 53 for
      // the last. This scales way, which is not a unit vector, so it is not the exact length.
      const long = 92 - Math.abs(i - 2) * 13;
      const way: Vec = [x * Math.cos(a), 0.65 - Math.sin(a), -0.4];
      // Runs from the root at t 0 to the tip at t 1. The sine moves the path up or down by at most
      // 6, and adding i shifts the wave so that neighbours bend differently.
      const at = (t: number): Vec => [
        x * (8 + i) + way[0] * long * t,
        136 - i * 3 + way[1] * long * t + Math.sin(t * 5 + i) * 6,
        -12 + way[2] * long * t,
      ];
      // The ribs must stay in order from root to tip; the last is nearly zero in size and closes
      // the flame to a point.
      flames.push({
        bone: 'chest',
        sides: 4,
        across: [0.2, 1, 0],
        ribs: [
          { at: at(0), width: 3, depth: 2, stuff: { color: tones.root } },
          { at: at(0.3), width: 10, depth: 1.6, stuff: { color: tones.deep, glow: 0.9 } },
          { at: at(0.7), width: 8, depth: 1.2, stuff: fire },
          { at: at(1), width: 0.4, depth: 0.3, stuff: hot },
        ],
      });
    }
  const { parts: gear, lofts } = gearOf([
    { kind: 'saber', colors: { main: colors.blade ?? '#5a2a1c', trim: colors.trim!, glow: colors.glow! } },
  ]);
  // Only x is pinned; y and z are copied from the stance, because a returned vector replaces the
  // whole hand position and the swing would be lost without them.
  return upright([...parts, horns, ...gear], [...flames, ...lofts], (s) => ({
    handR: [14, s.handR[1], s.handR[2]],
    handL: [16, s.handL[1], s.handL[2]],
  }));
}
