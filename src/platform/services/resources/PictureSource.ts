import type { Texture } from 'pixi.js';

/** Where the screen kit gets its pictures: by resource name ("common_json.btn", "btn") or by address. */
export interface PictureSource {
  /** Whether a resource has this name; without it only loaded pictures are known. */
  has?(name: string): boolean;
  /** The picture when it is loaded, else null; asking loads nothing. */
  textureOf(name: string): Texture | null;
  /**
   * Loads a picture and keeps it loaded. `changed` runs at once when it is there, else when it arrives, with null when
   * it can't be had. Returns the way to let it go.
   */
  use(name: string, changed: (texture: Texture | null) => void): () => void;
}
