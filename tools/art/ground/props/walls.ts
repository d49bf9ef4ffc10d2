/** Storeys with lattice windows, terraces, steps and lampions. */
import { ALL } from './build';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { box } from '../../solid/surface';
import type { Vec } from '../../solid/vec';
import { type Colors, post } from './roofs';

export interface Storey {
  /**
   * The middle of the floor: the walls rise from at[1] and spread evenly to both sides in x and z.
   */
  at: Vec;
  width: number;
  depth: number;
  height: number;
  colors: Colors;
  /** Number of bays between the posts; the middle one has the door. */
  bays: number;
  /**
   * Left out, it counts as true; with false the middle bay gets a window like the others.
   */
  door?: boolean;
}

/** Walls with posts, lattice windows and a door. */
export function storey({ at, width, depth, height, colors, bays, door = true }: Storey): Mesh[] {
  const beam: Stuff = { color: colors.beam, gloss: 0.25 };
  const dark: Stuff = { color: '#1a1210' };
  const paper: Stuff = { color: '#d9b25e', glow: 0.32 };
  const wall: Stuff = { color: colors.wall };
  const sill: Stuff = { color: colors.trim };
  // Needs at least one bay, since the width is divided by it.
  const bay = width / bays;
  // With an even number this is the bay right of the middle: of four bays, the third.
  const middle = Math.floor(bays / 2);
  // Takes x and y from the middle of the wall and turns them into fx, from the middle of the bay,
  // and fy, from the floor. The tests run from the topmost band inwards, and the first that fits
  // wins.
  const front = (x: number, y: number): Stuff => {
    // The right edge would fall into a bay too many: with width 120 and 3 bays, x 60 gives 3,
    // which is held at 2.
    const i = Math.min(bays - 1, Math.floor((x + width / 2) / bay));
    const fx = x + width / 2 - i * bay - bay / 2;
    const fy = y + height / 2;
    if (fy > height - 14) return Math.floor((x + 500) / 12) % 2 ? sill : beam;
    if (door && i === middle) {
      if (fy > height * 0.8) return beam;
      if (Math.abs(fx) < 2 || Math.abs(fx) > bay * 0.4) return dark;
      if (fy > height * 0.42 && Math.abs(fx) % 9 > 3 && fy % 11 > 3) return paper;
      return beam;
    }
    const inWindow = Math.abs(fx) < bay * 0.34 && fy > height * 0.32 && fy < height * 0.8;
    if (inWindow) return Math.abs(fx) % 10 > 3.2 && fy % 10 > 3.2 ? paper : dark;
    // This frame surrounds the window and also covers its area, so it must come after the window
    // test.
    if (Math.abs(fx) < bay * 0.4 && fy > height * 0.27 && fy < height * 0.85) return beam;
    return wall;
  };
  const meshes = box(
    [at[0], at[1] + height / 2, at[2]],
    [width / 2, height / 2, depth / 2],
    (x, y, side) => (side === 'front' ? front(x, y) : wall),
    2.4,
  );
  // One post more than there are bays, so both corners get one.
  for (let i = 0; i <= bays; i++)
    meshes.push(post(at[0] - width / 2 + i * bay, at[1], at[2] + depth / 2 + 3, height, 4.6, beam));
  return meshes;
}

export const terrace = (width: number, depth: number, height: number, y = 0): Mesh[] =>
  box(
    [0, y + height / 2, 0],
    [width / 2, height / 2, depth / 2],
    (x, py, side) => {
      if (side === 'top')
        return (Math.floor((x + 900) / 28) + Math.floor((py + 900) / 24)) % 2 ? PAVE[0]! : PAVE[1]!;
      // The added 900 and 90 keep the remainders positive; a negative one would always be below 2
      // and turn everything into joint.
      return py > height / 2 - 4 ? PAVE[2]! : (x + 900) % 26 < 2 || (py + 90) % 12 < 2 ? PAVE[3]! : PAVE[1]!;
    },
    3,
  );

/**
 * Users pick by position: 0 and 1 are slabs, 2 the light edge, 3 the joints. The order therefore
 * matters.
 */
export const PAVE: Stuff[] = [
  { color: '#7d776a' },
  { color: '#6d685d' },
  { color: '#9a9484' },
  { color: '#3d3932' },
];

/**
 * Three blocks standing on the ground, with tops at three, two and one quarters of the height: 30,
 * 20 and 10 for a height of 40. Each overlaps the next by 1 in z, so no slit opens between them.
 */
export const steps = (width: number, z: number, height: number): Mesh[] =>
  [0, 1, 2].flatMap((i) =>
    box(
      [0, (height * (3 - i)) / 8, z + 5 + i * 9],
      [width / 2, (height * (3 - i)) / 8, 5],
      PAVE[i % 2 ? 0 : 2]!,
    ),
  );

/**
 * Everything scales with r around the middle: the lampion reaches 1.5 r up and 2.2 r down, so 12
 * and 17.6 at the default size.
 */
export function lampion(at: Vec, r = 8): Mesh[] {
  const red: Stuff = { color: '#c43a1c', glow: 0.9 };
  const cap: Stuff = { color: '#b08a3c', gloss: 0.5 };
  const rib = (y: number, w: number, stuff: Stuff) => ({
    at: [at[0], at[1] + y * r, at[2]] as Vec,
    width: w * r,
    depth: w * r,
    stuff,
  });
  return [
    loft(
      {
        bone: 'all',
        sides: 10,
        ribs: [
          rib(1.5, 0.1, cap),
          rib(1, 0.5, cap),
          rib(0.8, 0.8, red),
          rib(0, 1.1, red),
          rib(-0.8, 0.8, red),
          rib(-1, 0.5, cap),
          rib(-2.2, 0.15, red),
        ],
      },
      ALL,
    ),
  ];
}
