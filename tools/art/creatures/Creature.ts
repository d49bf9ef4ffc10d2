/** What a kind of creature is made of, and how it moves. */
import type { Mesh } from '../solid/Mesh';
import type { Pose } from '../solid/scene';
import type { Vec } from '../solid/vec';

export interface Creature {
  meshes: Mesh[];
  rest: Vec[];
  stand: Pose[];
  walk: Pose[];
  attack: Pose[];
  hurt: Pose[];
  die: Pose[];
  /** Frames a second where they differ from the usual. */
  rates?: { stand?: number; walk?: number; attack?: number };
  /** The frame of the attack at which it bites. */
  hit?: number;
  /** What portraits show: a place at rest, the number of the bone that it follows, and how far it reaches. */
  face: { at: Vec; bone: number; reach: number };
}

export interface Look {
  colors: Record<string, string>;
}

/** Poses at even steps through a round. */
export const round = (count: number, make: (t: number) => Pose): Pose[] =>
  Array.from({ length: count }, (_, i) => make(i / count));

export const TAU = Math.PI * 2;
