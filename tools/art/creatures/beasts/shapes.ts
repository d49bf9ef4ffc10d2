/** Builds of four-legged beasts. */
import type { Vec } from '../../solid/vec';

/**
 * Holds the measures from which a beast's bones, body, trappings and motions are all derived.
 * Joints such as neck, head and tail are points in the rest pose, while chest, belly and rump are
 * sizes along x, y and z. Optional parts are switched by truthiness, so leaving one out equals
 * false or 0. Variants spread another build first and then override it, which means that later
 * changes to the base reach them too.
 */
export interface BeastShape {
  /** Height of the back's joints, half the distance between front and rear legs, half the stance. */
  high: number;
  long: number;
  wide: number;
  chest: Vec;
  belly: Vec;
  rump: Vec;
  neck: Vec;
  head: Vec;
  /** Size of the head and length of the snout. */
  skull: number;
  snout: number;
  leg: number;
  /**
   * Needs at least two points, root first: the first two place the tail's bones, and those from
   * the second on form its end.
   */
  tail: Vec[];
  /**
   * Thickness up to the second point, then at the tip.
   */
  tailThick: [number, number];
  tusks?: number;
  mane?: boolean;
  ears?: number;
  armour?: boolean;
  stripes?: boolean;
  /** It carries a rider. */
  saddle?: boolean;
  antlers?: boolean;
}

export const wolf: BeastShape = {
  high: 60,
  long: 29,
  wide: 9,
  chest: [14, 19, 21],
  belly: [12, 14, 24],
  rump: [12.5, 15.5, 17],
  neck: [0, 72, 40],
  head: [0, 84, 55],
  skull: 10.5,
  snout: 15,
  leg: 5.4,
  tail: [
    [0, 62, -44],
    [0, 50, -58],
    [0, 38, -72],
  ],
  tailThick: [6.5, 3],
  mane: true,
  ears: 10,
};

export const boar: BeastShape = {
  high: 52,
  long: 27,
  wide: 11,
  chest: [20, 25, 27],
  belly: [19, 21, 27],
  rump: [17, 19, 20],
  neck: [0, 58, 42],
  head: [0, 55, 58],
  skull: 15,
  snout: 18,
  leg: 6.4,
  tail: [
    [0, 58, -46],
    [0, 50, -54],
    [2, 42, -56],
  ],
  tailThick: [2.4, 1.4],
  tusks: 15,
  mane: true,
  ears: 9,
};

/**
 * The longer tusks reach 11 higher than a boar's; all else, the mane included, is inherited.
 */
export const warBoar: BeastShape = { ...boar, tusks: 26, armour: true };

/** The backs of all mounts are as high as riders sit. */
export const horse: BeastShape = {
  high: 80,
  long: 37,
  wide: 10,
  chest: [17, 21, 24],
  belly: [17, 19, 28],
  rump: [17.5, 21, 22],
  neck: [0, 116, 60],
  head: [0, 126, 70],
  skull: 9.5,
  snout: 20,
  leg: 5.6,
  tail: [
    [0, 92, -58],
    [0, 66, -73],
    [0, 34, -76],
  ],
  tailThick: [6.5, 3],
  mane: true,
  ears: 9,
  saddle: true,
};

/**
 * The mane has to be switched off here, since the spread brings the horse's along with its saddle.
 */
export const tiger: BeastShape = {
  ...horse,
  chest: [19, 21, 25],
  neck: [0, 96, 60],
  head: [0, 104, 74],
  skull: 15,
  snout: 10,
  leg: 8,
  tail: [
    [0, 88, -58],
    [0, 78, -84],
    [0, 96, -104],
  ],
  tailThick: [4.6, 4],
  mane: false,
  ears: 6,
  stripes: true,
};

export const qilin: BeastShape = {
  ...horse,
  neck: [0, 112, 60],
  head: [0, 124, 70],
  skull: 11,
  antlers: true,
};

/**
 * Four tail points let the end curl up and forward, and its second thickness being larger makes it
 * bushier towards the tip.
 */
export const squirrel: BeastShape = {
  high: 22,
  long: 13,
  wide: 6,
  chest: [9, 9.5, 10],
  belly: [9, 9, 12],
  rump: [10, 10.5, 11],
  neck: [0, 29, 20],
  head: [0, 36, 26],
  skull: 8.6,
  snout: 6,
  leg: 3.2,
  tail: [
    [0, 24, -24],
    [0, 46, -34],
    [0, 66, -26],
    [0, 74, -12],
  ],
  tailThick: [7.5, 9],
  ears: 7,
};
