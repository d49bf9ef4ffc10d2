/** Points, directions and turns in space: x right, y up, z towards the viewer; lengths in centimetres. */
export type Vec = readonly [number, number, number];

/** A turn as its three column vectors. */
export type Turn = readonly [Vec, Vec, Vec];

export const add = (a: Vec, b: Vec): Vec => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const sub = (a: Vec, b: Vec): Vec => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const mul = (a: Vec, k: number): Vec => [a[0] * k, a[1] * k, a[2] * k];
export const dot = (a: Vec, b: Vec): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const size = (a: Vec): number => Math.hypot(a[0], a[1], a[2]);
export const unit = (a: Vec): Vec => mul(a, 1 / (size(a) || 1));
export const mix = (a: Vec, b: Vec, t: number): Vec => add(mul(a, 1 - t), mul(b, t));
export const cross = (a: Vec, b: Vec): Vec => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

export const still: Turn = [
  [1, 0, 0],
  [0, 1, 0],
  [0, 0, 1],
];

export const apply = (t: Turn, v: Vec): Vec => [
  t[0][0] * v[0] + t[1][0] * v[1] + t[2][0] * v[2],
  t[0][1] * v[0] + t[1][1] * v[1] + t[2][1] * v[2],
  t[0][2] * v[0] + t[1][2] * v[1] + t[2][2] * v[2],
];

/** The turn b, then the turn a. */
export const after = (a: Turn, b: Turn): Turn => [apply(a, b[0]), apply(a, b[1]), apply(a, b[2])];

export const inverse = (t: Turn): Turn => [
  [t[0][0], t[1][0], t[2][0]],
  [t[0][1], t[1][1], t[2][1]],
  [t[0][2], t[1][2], t[2][2]],
];

const rad = Math.PI / 180;

/** Degrees: yaw to the own left, pitch forwards and down, roll to the own left side. */
export function turn(yaw: number, pitch = 0, roll = 0): Turn {
  const [sy, cy] = [Math.sin(yaw * rad), Math.cos(yaw * rad)];
  const [sp, cp] = [Math.sin(pitch * rad), Math.cos(pitch * rad)];
  const [sr, cr] = [Math.sin(-roll * rad), Math.cos(-roll * rad)];
  const y: Turn = [
    [cy, 0, -sy],
    [0, 1, 0],
    [sy, 0, cy],
  ];
  const p: Turn = [
    [1, 0, 0],
    [0, cp, sp],
    [0, -sp, cp],
  ];
  const r: Turn = [
    [cr, sr, 0],
    [-sr, cr, 0],
    [0, 0, 1],
  ];
  return after(y, after(p, r));
}

/** The frame whose y axis runs along `axis` and whose z axis is as near to `front` as it can be. */
export function frame(axis: Vec, front: Vec): Turn {
  const y = unit(axis);
  let x = cross(y, front);
  if (size(x) < 1e-4) x = cross(y, [0.3, 0.1, 1]);
  x = unit(x);
  return [x, y, cross(x, y)];
}
