import type { Rectangle } from 'pixi.js';

/** What draws the ground of a map: shows what the camera sees and lets the rest go. */
export interface MapLayer {
  /** There is ground under the feet, if only a coarse picture of it. */
  readonly isReady: boolean;
  /** Called every frame with the part of the map that is seen. */
  update(view: Rectangle, elapsed: number): void;
  /** The view changed its size. */
  resize(): void;
  dispose(): void;
}
