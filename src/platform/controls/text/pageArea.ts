import type { Container } from 'pixi.js';

/** The part of the page that a view covers, in the page's pixels. */
export function pageArea(view: Container): { x: number; y: number; width: number; height: number } {
  const { x, y, width, height } = view.getBounds();
  return { x, y, width, height };
}
