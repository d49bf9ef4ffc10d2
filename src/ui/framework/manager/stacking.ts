import type { Container } from 'pixi.js';
import type { MainLayer } from '#shell/MainLayer';

/** Of some windows the one that lies above the others. */
export function topmost<T extends Container>(layers: MainLayer, windows: readonly T[]): T | undefined {
  const all = new Set<Container>(windows);
  const stack = layers.children.flatMap((layer) => layer.children);
  return stack.findLast((child) => all.has(child)) as T | undefined;
}

/**
 * Hides everything below a window but the world, which goes on. Without a window all shows again. `visible` is left
 * alone: it tells what the windows themselves want.
 */
export function coverBelow(layers: MainLayer, cover: Container | undefined): void {
  const own = cover ? layers.children.indexOf(cover.parent as (typeof layers.children)[number]) : -1;
  layers.children.forEach((layer, i) => {
    layer.renderable = i >= own || layer === layers.mainLayer;
    if (layer === layers.mainLayer) return;
    const from = i === own && cover ? layer.getChildIndex(cover) : 0;
    layer.children.forEach((child, at) => {
      child.renderable = at >= from;
    });
  });
}
