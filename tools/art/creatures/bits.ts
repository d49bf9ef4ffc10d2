/** Shorthands for building creatures: shapes on bones, and the two sides of a body. */

export const SIDES = [1, -1] as const;
export const S = (x: 1 | -1): 'L' | 'R' => (x === 1 ? 'L' : 'R');
