/** Limbs of two bones that reach for a place. */
import { add, after, dot, frame, inverse, mul, size, sub, type Turn, unit, type Vec } from './vec';

/** The joint between two bones that reach from a root towards a goal, bent towards the pole. */
export function bend(
  root: Vec,
  goal: Vec,
  pole: Vec,
  [upper, lower]: [number, number],
): { joint: Vec; end: Vec } {
  const way = sub(goal, root);
  const far = Math.min(size(way), (upper + lower) * 0.995);
  const dir = unit(way);
  const along = (upper * upper - lower * lower + far * far) / (2 * far);
  const off = Math.sqrt(Math.max(0, upper * upper - along * along));
  const aside = unit(sub(pole, mul(dir, dot(pole, dir))));
  return { joint: add(root, add(mul(dir, along), mul(aside, off))), end: add(root, mul(dir, far)) };
}

/** A bone's start and end, and the way that its front looks. */
type Line = readonly [from: Vec, to: Vec, front: Vec];

/** The turn that brings a bone from its rest to its place. */
export const aim = ([from, to, front]: Line, [restFrom, restTo, restFront]: Line): Turn =>
  after(frame(sub(from, to), front), inverse(frame(sub(restFrom, restTo), restFront)));
