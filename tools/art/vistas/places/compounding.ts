/** A cauldron of violet brew between shelves full of jars. */
import { rounded } from '../../ground/props/build';
import { dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { box } from '../../solid/surface';
import type { Vista } from '../draw';
import { bronze, cauldron, embers, ground, jar, plank, slabs } from '../parts';
import { STONE, WOOD } from '../world';

const brew: Stuff = { color: '#a04aff', glow: 1.5 };
/**
 * The jars on the floor in things() spell out four of these colours by hand, so a change here
 * reaches only the shelves.
 */
const clays = ['#5a3a28', '#3a4a5a', '#6a5a3a', '#2f4a3f', '#5a2f4a', '#7a6a54'];

/**
 * Everything random comes from one dice stream, so the seed and the order of the roll() calls
 * together fix the layout. An added, dropped or moved call changes what follows it on the shelf.
 */
function shelf(seed: number): Mesh[] {
  const roll = dice(seed);
  const meshes: Mesh[] = [
    ...[-124, 124].flatMap((x) => box([x, 165, 0], [7, 165, 26], plank, 10)),
    ...box([0, 165, -25], [124, 165, 3], { color: '#35231a' }, 12),
  ];
  // The boards are 74 apart and reach 4 above and below their height, which leaves 66 clear
  // between them. The tallest bottle, with r near 21, needs about 48.
  for (const y of [30, 104, 178, 252, 326]) {
    meshes.push(...box([0, y, 0], [124, 4, 26], plank, 8));
    // Only the board at 326 is above 300. It closes the top and carries nothing.
    if (y > 300) continue;
    // x is the left edge of the next object. The header has no step because the advance depends on
    // the radius drawn in the body.
    for (let x = -104; x < 100; ) {
      const r = 9 + roll() * 12;
      // One draw picks the kind: below 0.62 a jar, from there to 0.8 a shining bottle, and
      // otherwise a pile of three flat blocks.
      const kind = roll();
      // Drawn for each object although only the jar uses it. Moving it into the jar's branch would
      // shift the later draws and rearrange the shelf.
      const color = clays[Math.floor(roll() * clays.length)]!;
      if (kind < 0.62) meshes.push(jar([x + r, y + 4, roll() * 14 - 4], r, color));
      else if (kind < 0.8) {
        // A bottle whose content shines by itself.
        const light: Stuff = {
          color: ['#8a4aff', '#3ad0a0', '#ff8a3a', '#4a9cff'][Math.floor(roll() * 4)]!,
          glow: 0.7,
          gloss: 0.9,
        };
        // The rows give height, radius and stuff from the bottom up, all scaled by r. With r = 10
        // the body is about 7 wide in radius, the neck narrows to 3 at height 13, and the stopper
        // ends at 23.
        meshes.push(
          rounded(
            [x + r, y + 4, 4],
            [
              [0, r * 0.7, light],
              [r * 0.9, r * 0.75, light],
              [r * 1.3, r * 0.3, light],
              [r * 2, r * 0.26, { color: '#c9b890', gloss: 0.8 }],
              [r * 2.1, r * 0.35, { color: '#6a4a2a' }],
              [r * 2.3, 0.1, { color: '#6a4a2a' }],
            ],
            12,
          ),
        );
      } else
        for (let i = 0; i < 3; i++)
          meshes.push(
            ...box(
              [x + r, y + 9 + i * 8, 0],
              [r * 1.1 - i, 3.6, 14 - i],
              { color: ['#7a3a24', '#3a5a6a', '#8a7a4a'][i]! },
              9,
            ),
          );
      // The full width of the object plus a gap of 5 to 13. With r = 10 and a roll of 0.5 the next
      // one starts 29 further on.
      x += r * 2 + 5 + roll() * 8;
    }
  }
  return meshes;
}

/**
 * The violet lamp hangs above the cauldron and the low orange one burns in front of the embers.
 * Both follow positions written out in things(), so the cauldron can't be moved alone.
 */
export const scene: Vista = {
  camera: { from: [0, 168, 430], to: [0, 136, 0], angle: 42 },
  light: {
    above: '#2a2448',
    below: '#26121c',
    mirrored: '#7a5aa8',
    fog: { color: '#100a18', from: 520, to: 1300 },
    lamps: [
      { at: [0, 175, 0], color: '#9a4aff', power: 2.4, size: 60, haze: 0.3 },
      { at: [0, 26, 62], color: '#ff7a2a', power: 1.1, size: 50, haze: 0.2 },
      { at: [-300, 290, 150], color: '#ffa04a', power: 1.8, size: 60, haze: 0.06 },
      { at: [300, 290, 150], color: '#ffa04a', power: 1.8, size: 60, haze: 0.06 },
    ],
  },
  // Both shelves come from the same function. Seeds 3 and 8 fill them differently, and the
  // opposite yaws turn them inwards. On the back wall the 900 keeps the remainder positive, as the
  // wall reaches only 800 to each side.
  things: () => [
    {
      meshes: box(
        [0, 240, -170],
        [800, 260, 6],
        (x) => ((x + 900) % 60 < 2 ? { color: '#1c120c' } : { color: '#4a3022' }),
        10,
      ),
      grain: WOOD,
    },
    {
      meshes: [
        ground({ width: 1500, depth: 900, stuff: slabs(['#4a4250', '#544a58', '#3f3848'], 96, 96), step: 5 }),
      ],
      grain: STONE,
    },
    { meshes: shelf(3), at: [-300, 0, -90], yaw: 14, grain: WOOD },
    { meshes: shelf(8), at: [300, 0, -90], yaw: -14, grain: WOOD },
    { meshes: cauldron(70, bronze, brew), at: [0, 16, 0], grain: STONE },
    { meshes: embers([0, 12, 4], [62, 14, 50], 7) },
    {
      meshes: [
        jar([-128, 0, 86], 22, '#3a4a5a'),
        jar([-168, 0, 60], 30, '#5a3a28'),
        jar([150, 0, 74], 27, '#5a2f4a'),
        jar([196, 0, 96], 17, '#6a5a3a'),
      ],
    },
  ],
  air(easel) {
    // Turns a point just above the brew into canvas coordinates, so the smoke stays over the
    // cauldron when the camera changes.
    const [x, y] = easel.eye.see([0, 150, 0]);
    // Offsets and widths are fractions of the canvas, and a negative dy goes up. The first three
    // clouds widen from 0.3 to 0.5 as they rise, and the last is a small pale one low down. On a
    // canvas 1000 wide, the third lies 70 to the right.
    for (const [dx, dy, w, color, seed] of [
      [0, -0.1, 0.3, '#a05aff', 2],
      [-0.05, -0.22, 0.42, '#7a4ae0', 5],
      [0.07, -0.34, 0.5, '#c06ad8', 9],
      [0.02, -0.1, 0.24, '#e0a0ff', 12],
    ] as const)
      easel.smoke(
        x + dx * easel.width,
        y + dy * easel.height,
        w * easel.width,
        w * 1.1 * easel.height,
        color,
        0.4,
        seed,
      );
    // Glow and dust come after the smoke, so the smoke isn't painted over them.
    easel.glow([0, 126, 0], 130, '#9a4aff', 0.4);
    easel.dust([-160, 130, -60], [160, 340, 100], 70, '#d08aff', 0.8, 3);
  },
};
