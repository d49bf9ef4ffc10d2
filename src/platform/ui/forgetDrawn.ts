import { BatchTextureArray, type Renderer } from 'pixi.js';

interface Hash {
  context: object;
  hash: string;
}

/**
 * Keeps the renderer from growing with all that it has ever drawn: of every text, figure and texture that has gone pixi keeps
 * the number with nothing behind it.
 */
export function forgetDrawn({ gc }: Renderer): void {
  const { _managedResourceHashes: hashes } = gc as unknown as { _managedResourceHashes: Hash[] };
  for (const { context, hash } of hashes) gc.addCollection(context, hash, 'hash');
}

BatchTextureArray.prototype.clear = function clear(this: BatchTextureArray): void {
  for (const texture of this.textures.splice(0, this.count)) delete this.ids[texture.uid];
  this.count = 0;
};
