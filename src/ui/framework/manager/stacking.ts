import type { Container } from 'pixi.js';
import type { MainLayer } from '#shell/MainLayer';

/** Of some windows the one that lies above the others. */
export function topmost<T extends Container>(layers: MainLayer, windows: readonly T[]): T | undefined {
  const all = new Set<Container>(windows);
  const stack = layers.children.flatMap((layer) => layer.children);
  return stack.findLast((child) => all.has(child)) as T | undefined;
}

const MOSTLY = 0.8;

/** Whether one of some windows lies over most of this one: to the player it isn't open. */
export function isBuried(window: Container, others: readonly Container[]): boolean {
  const { parent, x, y, width, height } = window;
  const place = parent?.getChildIndex(window) ?? 0;
  return others.some((other) => {
    if (other === window || other.parent !== parent || !other.visible) return false;
    const wide = Math.min(x + width, other.x + other.width) - Math.max(x, other.x);
    const high = Math.min(y + height, other.y + other.height) - Math.max(y, other.y);
    const isAbove = (parent?.getChildIndex(other) ?? 0) > place;
    return isAbove && wide > 0 && high > 0 && wide * high > MOSTLY * width * height;
  });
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
