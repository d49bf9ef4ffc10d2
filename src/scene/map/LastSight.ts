import { type Container, type Rectangle, Sprite, type Texture } from 'pixi.js';
import { sceneLayers } from '../SceneLayers';
import { camera } from './Camera';

/** Takes a picture of a part of a view, in as many pixels as it shows with at a scale. */
export interface Photographer {
  photograph(view: Container, part: Rectangle, scale: number): Texture | null;
}

/** The map that the hero has left, as he last saw it: it stays until there is something to see of the next one. */
export class LastSight {
  private picture: Sprite | null = null;

  take(photographer: Photographer): void {
    const { view, scale } = camera;
    const { root, world } = sceneLayers;
    const texture = photographer.photograph(world, view, scale);
    if (!texture) return;
    this.release();
    this.picture = new Sprite({ texture, scale, position: world.position });
    this.picture.x += view.x * scale;
    this.picture.y += view.y * scale;
    root.addChildAt(this.picture, 0);
  }

  release(): void {
    this.picture?.destroy({ texture: true, textureSource: true });
    this.picture = null;
  }
}
