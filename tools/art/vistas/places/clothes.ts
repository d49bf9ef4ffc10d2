/** A pavilion hung with silk, and a round mirror in its middle. */
import { bit, melt, rounded } from '../../ground/props/build';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { block, limb } from '../../solid/shapes';
import { surface } from '../../solid/surface';
import { lampion } from '../../ground/props/walls';
import { chance } from '../../paint/noise';
import type { Vista } from '../draw';
import { drape, gold, ground, jar, lacquer } from '../parts';
import { CLOTH, STONE, WOOD } from '../world';

/**
 * These constants are shared. rose covers both the middle of the rug and the front drapes, and
 * wine is used for the rug's border and the short drape across the top, so a new colour here
 * changes two places.
 */
const rose: Stuff = { color: '#b85a78', gloss: 0.4 };
const pale: Stuff = { color: '#d89aa8', gloss: 0.4 };
const wine: Stuff = { color: '#6a2440', gloss: 0.4 };
const TAU = Math.PI * 2;

/** The mirror is moonlight more than glass. */
const mirror = (): Mesh[] => [
  surface({
    counts: [160, 40],
    // A flat disc in polar form: u goes round and v goes from the centre out to radius 74, with
    // the middle at height 190. For u = 0.25 and v = 1 the point is [74, 190, 2].
    at: (u, v) => [Math.sin(u * TAU) * v * 74, 190 + Math.cos(u * TAU) * v * 74, 2],
    stuff: (u, v) => {
      // The same polar point on a disc of radius 1, so the gleam below keeps its place if the 74
      // above changes.
      const [x, y] = [Math.sin(u * TAU) * v, Math.cos(u * TAU) * v];
      // A soft slanted streak that is strongest, 0.5, along the line x = 0.6y - 0.1 and fades to
      // both sides. At 0.16 from that line, measured in x, about 0.18 is left.
      const gleam = Math.exp(-(((x - y * 0.6 + 0.1) / 0.16) ** 2)) * 0.5;
      // The glow has a floor of 0.16 and gains up to 0.16 more towards the centre. At the very
      // centre the streak adds about 0.34, which makes roughly 0.66 in total.
      return { color: '#b8a0b4', gloss: 0.9, glow: 0.16 + gleam + (1 - v) * 0.16 };
    },
  }),
  surface({
    counts: [220, 20],
    // The frame is a tube bent into a circle: u goes round the mirror and v round the tube's own
    // section.
    at(u, v) {
      const b = v * TAU;
      // The tube is 8 thick about a radius of 80. The absolute sine turns 8 waves into 16 outward
      // scallops, up to 3 high, so r stays between 72 and 91.
      const r = 80 + Math.cos(b) * 8 + Math.abs(Math.sin(u * TAU * 8)) * 3;
      return [Math.sin(u * TAU) * r, 190 + Math.cos(u * TAU) * r, Math.sin(b) * 7];
    },
    stuff: gold,
  }),
  ...melt(
    [
      ...[-1, 1].flatMap((side) => [
        bit(limb([side * 92, 40, 0], [side * 96, 186, 0], 5, 4), lacquer),
        bit(limb([side * 92, 44, 0], [side * 128, 6, 18], 5, 4), lacquer),
        bit(limb([side * 92, 44, 0], [side * 116, 6, -22], 5, 4), lacquer),
      ]),
      bit(limb([-94, 74, 0], [94, 74, 0], 4), lacquer),
      bit(block([0, 96, 0], [34, 7, 5], 3), gold),
    ],
    3,
    2,
  ),
];

/** A folding screen of silk, with a branch in bloom across its leaves. */
const screen = (): Mesh[] =>
  [0, 1, 2].flatMap((leaf) => {
    // The middle leaf slants one way and the outer two the other, which gives the zigzag of a
    // folded screen.
    const turned = leaf % 2 ? 0.42 : -0.42;
    const [x, z] = [(leaf - 1) * 70, leaf % 2 ? -9 : 9];
    return surface({
      counts: [90, 150],
      // v runs downwards, from 226 at the top to 10 at the foot. In the pattern below, a smaller v
      // therefore means higher up.
      at: (u, v) => [x + (u - 0.5) * 72, 226 - v * 216, z + (u - 0.5) * 72 * turned],
      stuff(u, v) {
        // The outer edge has to be tested before the gold one, because the wider gold test on the
        // next line also matches these points.
        if (u < 0.05 || u > 0.95 || v < 0.025 || v > 0.975) return lacquer;
        if (u < 0.09 || u > 0.91 || v < 0.045 || v > 0.955) return gold;
        // One coordinate from 0 to 1 over all three leaves, so the branch carries on from leaf to
        // leaf. The middle of the second leaf gives (1 + 0.5) / 3 = 0.5.
        const at = (leaf + u) / 3;
        // The height of the branch as a v value. It goes from 0.62 at the left to about 0.28 at
        // the right, so the branch climbs, with a slight wave from the sine.
        const bough = 0.62 - at * 0.36 + Math.sin(at * 9) * 0.05;
        // Half the branch's thickness, tapering from 0.026 at the left to 0.014 at the right. As
        // this returns before the blossom test, the wood lies over the flowers.
        if (Math.abs(v - bough) < 0.014 + (1 - at) * 0.012) return { color: '#4a2a2a' };
        // Blossoms sit on a grid of 26 by 24 cells, at most one to a cell.
        const [i, k] = [Math.floor(at * 26), Math.floor(v * 24)];
        // Measured from the middle of the cell's row rather than from the point itself, so that
        // the band along the branch doesn't cut a flower through by height.
        const near = Math.abs((k + 0.5) / 24 - bough);
        const petal = Math.hypot(at * 26 - i - 0.5, v * 24 - k - 0.5);
        // The draw uses the cell's indices, so all points of a cell share one outcome. The radius
        // of 0.36 is below half a cell, which keeps each flower clear of its neighbours.
        if (near < 0.13 && chance(i, k, 3) > 0.55 && petal < 0.36)
          return petal < 0.12 ? gold : { color: '#d86a88', glow: 0.1 };
        return { color: '#b8a48c', gloss: 0.3 };
      },
    });
  });

/**
 * The two orange lamps hang 20 in front of the lanterns that things() places at [-250, 300, 50]
 * and [250, 300, 50]. Move lamp and lantern together, or the light no longer seems to come from
 * them.
 */
export const scene: Vista = {
  camera: { from: [0, 160, 500], to: [0, 158, 0], angle: 42 },
  light: {
    above: '#6a4a6a',
    below: '#3a2028',
    mirrored: '#d8a0a0',
    fog: { color: '#2a1626', from: 560, to: 1600, most: 0.8 },
    lamps: [
      { at: [0, 210, 110], color: '#ffc0c0', power: 1.1, size: 80, haze: 0.03 },
      { at: [-250, 300, 70], color: '#ff9a6a', power: 1.9, size: 40, haze: 0.08 },
      { at: [250, 300, 70], color: '#ff9a6a', power: 1.9, size: 40, haze: 0.08 },
      { at: [0, 330, -260], color: '#a08ae0', power: 3, size: 90, haze: 0.05 },
    ],
  },
  exposure: 0.72,
  backdrop({ g, width, height }) {
    const sky = g.createLinearGradient(0, 0, 0, height);
    sky.addColorStop(0, '#14122c');
    sky.addColorStop(0.7, '#5a3a5c');
    sky.addColorStop(1, '#2a1620');
    g.fillStyle = sky;
    g.fillRect(0, 0, width, height);
  },
  things: () => [
    {
      meshes: [
        ground({
          width: 1500,
          depth: 1200,
          step: 6,
          // Floorboards 46 wide with a dark seam of 2. The 3000 keeps the left side positive over
          // the whole floor, since % in JavaScript keeps the sign and a negative remainder would
          // pass as a seam.
          stuff: (x) => ((x + 3000) % 46 < 2 ? { color: '#20100e' } : { color: '#5a3028', gloss: 0.7 }),
        }),
      ],
      grain: WOOD,
    },
    {
      meshes: [
        ground({
          width: 300,
          depth: 190,
          at: [0, 2, 60],
          step: 5,
          // The bands are tested from the outside in: gold beyond 138, wine from 126 to 138, rose
          // inside. The depth test takes off 60 because the rug's centre lies at z = 60.
          stuff: (x, z) =>
            Math.abs(x) > 138 || Math.abs(z - 60) > 84
              ? gold
              : Math.abs(x) > 126 || Math.abs(z - 60) > 72
                ? wine
                : rose,
        }),
      ],
      grain: CLOTH,
    },
    { meshes: mirror(), grain: STONE },
    ...[-330, 330].map((x) => ({
      meshes: [
        rounded(
          [x, 0, -70],
          [
            [0, 26, gold],
            [10, 24, gold],
            [12, 17, lacquer],
            [440, 16, lacquer],
          ],
          20,
        ),
      ],
    })),
    ...[-190, 190].map((x) => ({
      meshes: [
        rounded(
          [x, 0, -250],
          [
            [0, 24, gold],
            [10, 22, gold],
            [12, 15, lacquer],
            [440, 14, lacquer],
          ],
          20,
        ),
      ],
    })),
    {
      grain: CLOTH,
      meshes: [
        drape({
          from: [-470, 400, -20],
          to: [-170, 400, -60],
          long: 376,
          stuff: rose,
          trim: gold,
          folds: 9,
          deep: 15,
          tied: 0.8,
        }),
        drape({
          from: [470, 400, -20],
          to: [170, 400, -60],
          long: 376,
          stuff: rose,
          trim: gold,
          folds: 9,
          deep: 15,
          tied: 0.8,
        }),
        drape({
          from: [-260, 420, -230],
          to: [-20, 420, -250],
          long: 396,
          stuff: pale,
          folds: 8,
          deep: 12,
          tied: 0.72,
        }),
        drape({
          from: [260, 420, -230],
          to: [20, 420, -250],
          long: 396,
          stuff: pale,
          folds: 8,
          deep: 12,
          tied: 0.72,
        }),
        drape({
          from: [-480, 400, 0],
          to: [480, 400, 0],
          long: 74,
          stuff: wine,
          trim: gold,
          folds: 22,
          deep: 8,
        }),
      ],
    },
    { meshes: screen(), at: [-262, 0, -70], yaw: 26 },
    { meshes: screen(), at: [262, 0, -70], yaw: -26 },
    {
      meshes: [
        ...lampion([-250, 300, 50], 15),
        ...lampion([250, 300, 50], 15),
        jar([-170, 0, 110], 20, '#7a8a9a', '#7a8a9a'),
        jar([176, 0, 120], 17, '#8a4a5a', '#8a4a5a'),
      ],
    },
  ],
  // The glow sits on the mirror's centre, while the petals are placed straight on the canvas and
  // so take no part in the scene's perspective.
  air(easel) {
    easel.glow([0, 190, 10], 150, '#ffb0c8', 0.25);
    easel.dust([-300, 30, 0], [300, 330, 260], 60, '#ffc8d4', 0.9, 4);
    const { g } = easel;
    // Petals on the air.
    for (let i = 0; i < 46; i++) {
      // The second argument gives each property of a petal its own draw from the same index. The
      // radius is 3 to 8 pixels at a width of 1100 and scales with the canvas, so other sizes keep
      // the same look.
      const [x, y, r] = [
        chance(i, 1, 5) * easel.width,
        chance(i, 2, 5) * easel.height,
        (3 + chance(i, 3, 5) * 5) * (easel.width / 1100),
      ];
      // Without save and restore for each petal, the moves and turns would add up from one to the
      // next.
      g.save();
      g.translate(x, y);
      // Up to 7 radians, a little more than a full turn, so a petal can point in any direction.
      g.rotate(chance(i, 4, 5) * 7);
      g.fillStyle = `rgba(240,150,176,${0.25 + chance(i, 5, 5) * 0.4})`;
      g.beginPath();
      // An end angle of 7 is past a full turn, which the canvas draws as a closed ellipse.
      g.ellipse(0, 0, r, r * 0.5, 0, 0, 7);
      g.fill();
      g.restore();
    }
  },
};
