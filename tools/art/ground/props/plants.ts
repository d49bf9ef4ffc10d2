/** Trees, bushes and bamboo: trunks with crowns of loose leaves. */
import { ALL } from './build';
import { dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft, type Rib } from '../../solid/loft';
import { type Leaf, leaves } from '../../solid/surface';
import { add, mul, unit, type Vec } from '../../solid/vec';
import type { LookName } from '../textures';

/**
 * Four colours a look, from dark to bright. `crown` picks by brightness and `bamboo` reads places
 * 1 to 3, so keep the order and the length.
 */
const greens: Record<LookName, string[]> = {
  town: ['#2c4218', '#44591f', '#61732b', '#87913f'],
  meadow: ['#23441a', '#3a5c20', '#56782a', '#86a040'],
  cave: ['#1d3b36', '#2a5850', '#3f8274', '#58b39a'],
  scorched: ['#3a2a16', '#5a4220', '#7a5526', '#a06a2c'],
  snow: ['#2c3a2c', '#42543c', '#5f6f50', '#8a9478'],
};
/** Broad-leaved trees of the plain turn in autumn, each at its own time. */
const autumn = [
  ['#5a1710', '#8f2a14', '#c2481c', '#e8843a'],
  ['#6a2e0e', '#a85414', '#d98a24', '#f2c25a'],
  ['#4a1512', '#7c2016', '#b03a1e', '#dc6a34'],
  ['#3f4a16', '#6f6f1e', '#a8922c', '#d9bc52'],
];
/**
 * `pine` picks places 0 to 3, so these lists also need four entries.
 */
const needles: Record<LookName, string[]> = {
  town: ['#16291a', '#213a24', '#31502f', '#4b6b41'],
  meadow: ['#142c1b', '#1f4126', '#305a34', '#4f7a48'],
  cave: greens.cave,
  scorched: ['#2a211a', '#3f3224', '#57452e', '#75603c'],
  snow: ['#142a22', '#1f3c30', '#2f5242', '#4a6f5c'],
};

export const bark: Stuff = { color: '#4c3a28' };
const barkDark: Stuff = { color: '#33261a' };

/**
 * Needs at least two points, because the radius divides by their number less one. `stuff` colours
 * just the odd ribs; the even ones stay `barkDark`, which gives the banding.
 */
const tube = (points: Vec[], from: number, to: number, stuff = bark): Mesh =>
  loft(
    {
      bone: 'all',
      sides: 7,
      ribs: points.map((at, i): Rib => {
        // The radius changes by point, not by distance: four points from 15 to 7 give 15, 12.3,
        // 9.7 and 7, however far apart they lie.
        const r = from + ((to - from) * i) / (points.length - 1);
        return { at, width: r, depth: r, stuff: i % 2 ? stuff : barkDark };
      }),
    },
    ALL,
  );

/** A lump of leaves: more and brighter ones above. */
function crown(at: Vec, radius: Vec, count: number, colors: string[], roll: () => number, long = 9): Leaf[] {
  const stuffs = colors.map((color): Stuff => ({ color, gloss: 0.1 }));
  // Each leaf takes eight rolls from the generator shared with the caller. Adding or dropping one
  // changes every later leaf and lump of the same plant.
  return Array.from({ length: count }, () => {
    const a = roll() * Math.PI * 2;
    // Height runs from -0.7 to 1 on a unit ball, so the underside stays open.
    const h = roll() * 1.7 - 0.7;
    // Radius of the ball at that height, which keeps `out` at length one: 0.6 up gives 0.8
    // sideways.
    const flat = Math.sqrt(Math.max(0, 1 - h * h));
    const out: Vec = [Math.cos(a) * flat, h, Math.sin(a) * flat];
    // Leaves fill a shell from 0.72 to 1.06 of the radius; the core is left empty.
    const deep = 0.72 + roll() * 0.34;
    // Points outwards, with a downward pull that makes the leaves droop.
    const way = unit(add(out, [roll() - 0.5, -0.7 - roll() * 0.5, roll() - 0.5]));
    // Leaves far out and high up are brightest. With a roll of 0.5, the top at depth 1 gives 1.2 +
    // 1.53 + 0.65 = 3.38, so the fourth colour; the lowest at depth 0.72 gives 0.73, so the first.
    const bright = Math.min(stuffs.length - 1, Math.floor((deep - 0.7) * 4 + (h + 0.7) * 0.9 + roll() * 1.3));
    return {
      at: [
        at[0] + out[0] * radius[0] * deep,
        at[1] + out[1] * radius[1] * deep,
        at[2] + out[2] * radius[2] * deep,
      ],
      way: mul(way, long * (0.7 + roll() * 0.6)),
      width: long * 0.62,
      face: unit(add(out, [0, 0.35, 0])),
      stuff: stuffs[Math.max(0, bright)]!,
    };
  });
}

export function tree(look: LookName, seed: number): Mesh[] {
  // Seeds the whole plant, so one seed gives the same tree again. The look changes the colours but
  // takes no rolls, so the shape is the same in every look.
  const roll = dice(seed * 31 + 5);
  // The seed wraps around the four autumn sets: seed 1 takes the second, seed 4 the first again.
  // It must be a whole number, not negative.
  const colors = look === 'meadow' ? autumn[seed % autumn.length]! : greens[look];
  const tall = 112 + roll() * 42;
  const lean = (roll() - 0.5) * 40;
  const top: Vec = [lean, tall, 0];
  // The trunk starts 3 below ground to leave no gap, and bends more with height: a tenth of the
  // lean at 30, four tenths halfway, all of it at the top.
  const meshes = [tube([[0, -3, 0], [lean * 0.1, 30, 0], [lean * 0.4, tall * 0.5, 0], top], 15, 7)];
  for (const x of [-1, 1])
    meshes.push(
      tube(
        [
          [x * 16, -2, 8],
          [x * 6, 12, 3],
          [0, 26, 0],
        ],
        4,
        9,
      ),
    );
  const crowns: Leaf[] = [];
  const lumps = 11;
  // The first lump sits over the trunk; the other ten stand around it, spaced evenly but for a
  // random turn.
  for (let i = 0; i < lumps; i++) {
    const a = (i / lumps) * Math.PI * 2 + roll();
    const far = i === 0 ? 0 : 40 + roll() * 34;
    // Lumps lie under a dome of radius 80: 48 out leaves a factor of 0.8, so at most 59 above the
    // base of the dome. `far` must stay below 80, or the root becomes NaN; its largest value is
    // 74.
    const at: Vec = [
      top[0] + Math.cos(a) * far,
      top[1] + 4 + 74 * Math.sqrt(1 - (far / 80) ** 2) * (i === 0 ? 1 : 0.05 + roll() * 0.95),
      Math.sin(a) * far * 0.8,
    ];
    const r = 35 + roll() * 18;
    // A branch leaves the trunk at six tenths of its height. The middle point uses seven tenths,
    // which lifts it above the straight line and arches the branch.
    meshes.push(
      tube([[lean * 0.5, tall * 0.6, 0], mul(add(at, [lean * 0.5, tall * 0.7, 0]), 0.5), at], 5, 2),
    );
    crowns.push(...crown(at, [r, r * 0.86, r], 560, colors, roll, 10));
  }
  return [...meshes, leaves(crowns)];
}

export function pine(look: LookName, seed: number): Mesh[] {
  const roll = dice(seed * 57 + 9);
  const tall = 290 + roll() * 60;
  const stuffs = needles[look].map((color): Stuff => ({ color }));
  const list: Leaf[] = [];
  const levels = 13;
  for (let i = 0; i < levels; i++) {
    const t = i / levels;
    const y = 52 + (tall - 46) * t;
    // Rings narrow from about 90 to 100 at the bottom to about 17 at the top. The 8 added keeps
    // the uppermost from shrinking to nothing.
    const r = (82 + roll() * 10) * (1 - t) ** 0.9 + 8;
    const branches = Math.round(15 - t * 8);
    for (let b = 0; b < branches; b++) {
      // The 0.7 turn for each level keeps branches from standing straight above one another.
      const a = (b / branches) * 6.283 + i * 0.7 + roll() * 0.4;
      const out: Vec = [Math.cos(a), 0, Math.sin(a)];
      // Walks out along one branch. The droop grows with the square of `f`, to about a third of
      // the ring's radius at the tip, and the colours brighten the same way.
      for (let k = 0; k < 26; k++) {
        const f = k / 26;
        const far = r * (0.12 + f * 0.9);
        list.push({
          at: [
            out[0] * far + (roll() - 0.5) * 9,
            y - f * f * r * 0.36 + (roll() - 0.3) * 7,
            out[2] * far + (roll() - 0.5) * 9,
          ],
          way: mul(unit([out[0] + (roll() - 0.5) * 1.4, -0.65, out[2] + (roll() - 0.5) * 1.4]), 13),
          width: 4.6,
          face: unit([out[0] * 0.7, 0.8, out[2] * 0.7]),
          stuff: stuffs[Math.min(3, Math.floor(f * 2 + roll() * 2))]!,
        });
      }
    }
  }
  return [
    tube(
      [
        [0, -3, 0],
        [0, tall * 0.5, 0],
        [0, tall - 8, 0],
      ],
      11,
      2,
    ),
    leaves(list),
  ];
}

export function bamboo(look: LookName, seed: number): Mesh[] {
  const roll = dice(seed * 13 + 3);
  const green: Stuff = { color: look === 'scorched' ? '#6b5a30' : '#6f8a3a', gloss: 0.4 };
  const joint: Stuff = { color: '#b9b878', gloss: 0.3 };
  const stuffs = greens[look].map((color): Stuff => ({ color, gloss: 0.2 }));
  const meshes: Mesh[] = [];
  const list: Leaf[] = [];
  for (let i = 0; i < 7; i++) {
    const [x, z] = [(roll() - 0.5) * 56, (roll() - 0.5) * 50];
    const tall = 190 + roll() * 90;
    const lean = (roll() - 0.5) * 50;
    // The square keeps the foot upright and bends the top: halfway up, a quarter of the lean is
    // reached. It also works a little past 1, which the leaves rely on.
    const at = (t: number): Vec => [x + lean * t * t, tall * t, z];
    const ribs: Rib[] = [];
    // Each joint is a wider ring with a green one 0.3 narrower just above it. The last joint gets
    // no green ring, which would stand above the tip.
    for (let k = 0; k <= 10; k++) {
      const t = k / 10;
      ribs.push({ at: at(t), width: 2.6 - t, depth: 2.6 - t, stuff: joint });
      if (k < 10) ribs.push({ at: at(t + 0.02), width: 2.3 - t, depth: 2.3 - t, stuff: green });
    }
    meshes.push(loft({ bone: 'all', sides: 6, ribs }, ALL));
    for (let k = 0; k < 130; k++) {
      // Runs from 0.35 to 1.03, so the lower third is bare and some leaves rise past the tip.
      const t = 0.35 + roll() * 0.68;
      const a = roll() * 6.283;
      const far = 6 + roll() * 22;
      const p = at(t);
      list.push({
        at: [p[0] + Math.cos(a) * far, p[1] + (roll() - 0.3) * 16, p[2] + Math.sin(a) * far],
        way: mul(unit([Math.cos(a), -0.9 - roll(), Math.sin(a)]), 17),
        width: 4,
        face: unit([Math.cos(a) * 0.5, 1, Math.sin(a) * 0.5 + 0.3]),
        stuff: stuffs[1 + Math.floor(roll() * 3)]!,
      });
    }
  }
  return [...meshes, leaves(list)];
}

export function deadTree(look: LookName, seed: number): Mesh[] {
  const roll = dice(seed * 91 + 1);
  const wood: Stuff = { color: look === 'scorched' ? '#2b211d' : '#4d4238' };
  const meshes: Mesh[] = [];
  // Draws one limb, then calls itself for the limbs that grow from it. `way` must have length one,
  // or `long` is not the real length. Starting with 4 left, this makes 1 + 3 + 9 + 18 + 36 = 67
  // tubes.
  const grow = (from: Vec, way: Vec, long: number, r: number, left: number): void => {
    const middle = add(from, mul(way, long * 0.5));
    // The random shift scales with the length, so twigs stay as crooked as thick limbs.
    const end = add(add(from, mul(way, long)), [
      (roll() - 0.5) * long * 0.3,
      roll() * long * 0.1,
      (roll() - 0.5) * long * 0.3,
    ]);
    meshes.push(tube([from, middle, end], r, r * 0.55, wood));
    // Checked after the tube is pushed, so the last twigs are still drawn.
    if (!left) return;
    for (let i = 0; i < 2 + (left > 2 ? 1 : 0); i++) {
      const bent = unit(add(way, [(roll() - 0.5) * 2.1, 0.2 + (roll() - 0.5) * 0.8, (roll() - 0.5) * 1.6]));
      // The first child carries on from the end, the others fork from the middle. A child starts
      // at 0.52 of the radius, just under the 0.55 its parent ends with, so it fits inside the
      // joint.
      grow(i ? middle : end, bent, long * (0.6 + roll() * 0.2), r * 0.52, left - 1);
    }
  };
  grow([0, -3, 0], unit([(roll() - 0.5) * 0.4, 1, 0]), 105, 13, 4);
  return meshes;
}

/**
 * No trunk is drawn: the lumps sit so low that their bottom leaves can touch the ground.
 */
export function bush(look: LookName, seed: number): Mesh[] {
  const roll = dice(seed * 17 + 7);
  const list: Leaf[] = [];
  for (let i = 0; i < 4; i++)
    list.push(
      ...crown(
        [(roll() - 0.5) * 38, 12 + roll() * 9, (roll() - 0.5) * 30],
        [22, 18, 20],
        260,
        greens[look],
        roll,
        7,
      ),
    );
  return [leaves(list)];
}
