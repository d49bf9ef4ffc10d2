import type { Rectangle } from 'pixi.js';

/** What draws the ground of a map: shows what the camera sees and lets the rest go. */
export interface MapLayer {
  /** All that the camera sees of the ground is there. */
  readonly isReady: boolean;
  /** Called every frame with the part of the map that is seen. */
  update(view: Rectangle, elapsed: number): void;
  /** The view changed its size. */
  resize(): void;
  dispose(): void;
}
