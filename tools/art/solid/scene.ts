/** What the drawing of models needs to know, and what it gives. */
import type { Mesh } from './Mesh';
import { type Turn, unit, type Vec } from './vec';

/** Where each bone is, and how it is turned from its rest. */
export interface Pose {
  turns: Turn[];
  places: Vec[];
}

export interface View {
  /** Degrees to the model's left. */
  yaw: number;
  /** Degrees that the viewer looks down. */
  pitch: number;
  /** Pixels a centimetre. */
  scale: number;
  width: number;
  height: number;
  /** Where the model's origin stands on the picture. */
  originX: number;
  originY: number;
  /** Points drawn for one pixel, across and down: 3 unless told. */
  fine?: number;
}

export interface Picture {
  width: number;
  height: number;
  /** Red, green, blue, alpha; not premultiplied. */
  data: Uint8ClampedArray;
  /** Where this piece lies on the whole picture. */
  left?: number;
  top?: number;
}

export interface Drawn {
  mesh: Mesh;
  /** Only hides what is behind it. */
  hidden?: boolean;
}

export interface Scene {
  drawn: Drawn[];
  /** Rest places of the bones. */
  rest: Vec[];
  pose: Pose;
}

export const LIGHT = unit([-0.62, 0.8, 0.5]);
