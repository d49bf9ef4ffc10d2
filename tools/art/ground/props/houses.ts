/** Houses, halls, towers and gates with curved tiled roofs. */
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { box, surface } from '../../solid/surface';
import type { Vec } from '../../solid/vec';

const ALL = ['all'];

export interface Colors {
  tile: string;
  tileDark: string;
  ridge: string;
  beam: string;
  wall: string;
  trim: string;
}

export const plainHouse: Colors = {
  tile: '#4a4f58',
  tileDark: '#22252b',
  ridge: '#6d6a63',
  beam: '#4d2b1c',
  wall: '#b3a68c',
  trim: '#7a5a32',
};
export const richHouse: Colors = {
  tile: '#3c5a4c',
  tileDark: '#1a2b24',
  ridge: '#a8853e',
  beam: '#6e2318',
  wall: '#b9aa8c',
  trim: '#b08a3c',
};
export const palace: Colors = {
  tile: '#7c5a26',
  tileDark: '#2f200e',
  ridge: '#a98338',
  beam: '#641a13',
  wall: '#7d2c22',
  trim: '#a98338',
};

const post = (x: number, y: number, z: number, tall: number, r: number, stuff: Stuff): Mesh =>
  loft(
    {
      bone: 'all',
      sides: 8,
      ribs: [
        { at: [x, y, z], width: r * 1.35, depth: r * 1.35, stuff: { color: '#6b665c' } },
        { at: [x, y + 5, z], width: r * 1.35, depth: r * 1.35, stuff: { color: '#6b665c' } },
        { at: [x, y + 5.5, z], width: r, depth: r, stuff },
        { at: [x, y + tall, z], width: r, depth: r, stuff },
      ],
    },
    ALL,
  );

export interface Roof {
  /** Middle of the eaves' plane. */
  at: Vec;
  width: number;
  depth: number;
  height: number;
  /** Half length of the ridge. */
  ridge: number;
  colors: Colors;
  /** How far the corners swing up. */
  lift?: number;
}

/** Four slopes that sag in the middle; the corners swing up. */
export function roof({ at, width, depth, height, ridge, colors, lift = 16 }: Roof): Mesh[] {
  const [hw, hd] = [width / 2, depth / 2];
  const round = 4 * (hw + hd);
  /** A walk around the eaves: place on the rectangle, and nearness to a corner. */
  const walk = (u: number): [x: number, z: number, corner: number] => {
    let s = (((u % 1) + 1) % 1) * round;
    const sides: [number, (t: number) => [number, number]][] = [
      [hw * 2, (t) => [-hw + t, hd]],
      [hd * 2, (t) => [hw, hd - t]],
      [hw * 2, (t) => [hw - t, -hd]],
      [hd * 2, (t) => [-hw, -hd + t]],
    ];
    for (const [long, place] of sides) {
      if (s <= long) return [...place(s), Math.abs(s / long - 0.5) * 2];
      s -= long;
    }
    return [-hw, hd, 1];
  };
  const rib = 15;
  const ribs = Math.round(round / rib);
  const stuffs: Stuff[] = [
    { color: colors.tile, gloss: 0.35 },
    { color: colors.tileDark, gloss: 0.15 },
    { color: colors.ridge, gloss: 0.35 },
  ];
  const slope = (u: number, v: number): Vec => {
    const [x, z, corner] = walk(u);
    const rx = Math.max(-ridge, Math.min(ridge, x));
    const sag = 1 - Math.max(0, 1 - v) ** 1.55;
    const bump = Math.cos(u * ribs * Math.PI * 2) * 2.4;
    return [
      at[0] + rx + (x - rx) * v,
      at[1] + height * (1 - sag) + lift * corner ** 6 * v ** 3 + bump * Math.min(1, v * 4),
      at[2] + z * v,
    ];
  };
  const meshes = [
    surface({
      counts: [ribs * 5, Math.ceil(Math.hypot(hd, height) / 5)],
      at: slope,
      stuff: (u, v) => {
        const corner = walk(u)[2];
        if (v > 0.965 || (corner > 0.965 && v > 0.15)) return stuffs[2]!;
        return Math.cos(u * ribs * Math.PI * 2) < -0.25 || (v * 26) % 1 < 0.16 ? stuffs[1]! : stuffs[0]!;
      },
    }),
  ];
  const edge: Stuff = stuffs[2]!;
  const top = at[1] + height + 3;
  const bar = (points: Vec[], r: number): Mesh =>
    loft(
      { bone: 'all', sides: 6, ribs: points.map((p) => ({ at: p, width: r, depth: r, stuff: edge })) },
      ALL,
    );
  if (ridge > 4)
    meshes.push(
      bar(
        [
          [at[0] - ridge - 9, top + 20, at[2]],
          [at[0] - ridge - 10, top + 7, at[2]],
          [at[0] - ridge + 6, top, at[2]],
          [at[0], top - 1, at[2]],
          [at[0] + ridge - 6, top, at[2]],
          [at[0] + ridge + 10, top + 7, at[2]],
          [at[0] + ridge + 9, top + 20, at[2]],
        ],
        5.5,
      ),
    );
  // Bars run down the four corners and curl at their ends.
  for (const u of [0, (hw * 2) / round, (hw * 2 + hd * 2) / round, (hw * 4 + hd * 2) / round]) {
    const line = [0.02, 0.25, 0.5, 0.75, 0.97].map((v) => slope(u, v));
    const end = line.at(-1)!;
    meshes.push(bar([...line, [end[0] * 1.03, end[1] + 9, end[2] * 1.03]], 4.2));
  }
  return meshes;
}

export interface Storey {
  at: Vec;
  width: number;
  depth: number;
  height: number;
  colors: Colors;
  /** Number of bays between the posts; the middle one has the door. */
  bays: number;
  door?: boolean;
}

/** Walls with posts, lattice windows and a door. */
export function storey({ at, width, depth, height, colors, bays, door = true }: Storey): Mesh[] {
  const beam: Stuff = { color: colors.beam, gloss: 0.25 };
  const dark: Stuff = { color: '#1a1210' };
  const paper: Stuff = { color: '#d9b25e', glow: 0.32 };
  const wall: Stuff = { color: colors.wall };
  const sill: Stuff = { color: colors.trim };
  const bay = width / bays;
  const middle = Math.floor(bays / 2);
  const front = (x: number, y: number): Stuff => {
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
    if (Math.abs(fx) < bay * 0.4 && fy > height * 0.27 && fy < height * 0.85) return beam;
    return wall;
  };
  const meshes = box(
    [at[0], at[1] + height / 2, at[2]],
    [width / 2, height / 2, depth / 2],
    (x, y, side) => (side === 'front' ? front(x, y) : wall),
    2.4,
  );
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
      return py > height / 2 - 4 ? PAVE[2]! : (x + 900) % 26 < 2 || (py + 90) % 12 < 2 ? PAVE[3]! : PAVE[1]!;
    },
    3,
  );
const PAVE: Stuff[] = [
  { color: '#7d776a' },
  { color: '#6d685d' },
  { color: '#9a9484' },
  { color: '#3d3932' },
];

export const steps = (width: number, z: number, height: number): Mesh[] =>
  [0, 1, 2].flatMap((i) =>
    box(
      [0, (height * (3 - i)) / 8, z + 5 + i * 9],
      [width / 2, (height * (3 - i)) / 8, 5],
      PAVE[i % 2 ? 0 : 2]!,
    ),
  );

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

export function house(): Mesh[] {
  const c = plainHouse;
  return [
    ...terrace(420, 206, 12),
    ...storey({ at: [0, 12, -4], width: 360, depth: 150, height: 122, colors: c, bays: 5 }),
    ...roof({ at: [0, 128, -2], width: 440, depth: 232, height: 96, ridge: 130, colors: c }),
    ...lampion([-46, 104, 92]),
    ...lampion([46, 104, 92]),
  ];
}

export function inn(): Mesh[] {
  const c = richHouse;
  const sign: Stuff = { color: '#2a1410' };
  return [
    ...terrace(566, 272, 14),
    ...storey({ at: [0, 14, -6], width: 490, depth: 208, height: 118, colors: c, bays: 7 }),
    ...roof({ at: [0, 126, -6], width: 570, depth: 296, height: 50, ridge: 200, colors: c, lift: 14 }),
    ...storey({ at: [0, 160, -16], width: 370, depth: 130, height: 84, colors: c, bays: 5, door: false }),
    ...roof({ at: [0, 240, -16], width: 460, depth: 216, height: 92, ridge: 130, colors: c }),
    ...box([0, 138, 142], [44, 14, 3], (x, y) =>
      Math.abs(x) > 40 || Math.abs(y) > 11 ? { color: c.trim, metal: 0.4 } : sign,
    ),
    ...[-150, -75, 75, 150].flatMap((x) => lampion([x, 100, 118], 9)),
  ];
}

export function hall(): Mesh[] {
  const c = palace;
  return [
    ...terrace(856, 280, 26),
    ...steps(190, 140, 26),
    ...storey({ at: [0, 26, -14], width: 700, depth: 180, height: 136, colors: c, bays: 9 }),
    ...roof({ at: [0, 156, -14], width: 830, depth: 290, height: 54, ridge: 310, colors: c, lift: 20 }),
    ...storey({ at: [0, 194, -24], width: 560, depth: 110, height: 58, colors: c, bays: 9, door: false }),
    ...roof({ at: [0, 250, -24], width: 690, depth: 224, height: 116, ridge: 230, colors: c, lift: 24 }),
    ...[-230, -77, 77, 230].flatMap((x) => lampion([x, 118, 96], 10)),
  ];
}

export function pagoda(): Mesh[] {
  const c = richHouse;
  const meshes = terrace(280, 206, 16);
  let y = 16;
  for (let i = 0; i < 5; i++) {
    const w = 190 - i * 26;
    const tall = 74 - i * 5;
    meshes.push(
      ...storey({
        at: [0, y, 0],
        width: w,
        depth: w * 0.72,
        height: tall,
        colors: c,
        bays: 3,
        door: i === 0,
      }),
    );
    y += tall;
    const last = i === 4;
    meshes.push(
      ...roof({
        at: [0, y, 0],
        width: w + 74,
        depth: w * 0.72 + 70,
        height: last ? 74 : 34,
        ridge: last ? 2 : w * 0.36,
        colors: c,
        lift: 16,
      }),
    );
    y += last ? 74 : 18;
  }
  const gold: Stuff = { color: '#c9a04a', metal: 0.7, gloss: 0.6 };
  const rib = (dy: number, r: number) => ({ at: [0, y + dy, 0] as Vec, width: r, depth: r, stuff: gold });
  meshes.push(
    loft(
      {
        bone: 'all',
        sides: 8,
        ribs: [
          rib(-6, 7),
          rib(4, 7),
          rib(10, 3),
          rib(18, 9),
          rib(26, 3),
          rib(34, 6),
          rib(40, 2),
          rib(62, 0.5),
        ],
      },
      ALL,
    ),
  );
  return meshes;
}

/** A gate of posts and roofs over a road. */
export function arch(): Mesh[] {
  const c = palace;
  const beam: Stuff = { color: c.beam, gloss: 0.3 };
  const green: Stuff = { color: '#2f5a50' };
  const gold: Stuff = { color: c.trim, metal: 0.4, gloss: 0.4 };
  const painted = (x: number, y: number): Stuff =>
    Math.abs(y) > 8 ? gold : Math.floor((x + 900) / 22) % 2 ? green : beam;
  return [
    ...[-180, 180].flatMap((x) => [
      ...box([x, 12, 0], [20, 12, 24], PAVE[2]!),
      post(x, 20, 0, 250, 10, beam),
    ]),
    ...box([0, 196, 0], [186, 12, 7], painted),
    ...box([0, 236, 0], [186, 12, 7], painted),
    ...box([0, 216, 4], [56, 16, 6], (x, y) =>
      Math.abs(x) > 51 || Math.abs(y) > 12 ? gold : { color: '#1d2b3a' },
    ),
    ...roof({ at: [0, 256, 0], width: 290, depth: 96, height: 54, ridge: 108, colors: c, lift: 18 }),
    ...roof({ at: [-186, 224, 0], width: 110, depth: 84, height: 36, ridge: 30, colors: c, lift: 12 }),
    ...roof({ at: [186, 224, 0], width: 110, depth: 84, height: 36, ridge: 30, colors: c, lift: 12 }),
  ];
}
