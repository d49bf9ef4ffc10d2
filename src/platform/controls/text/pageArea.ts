/*
 * Turns a view's bounds into page pixels: it climbs to the topmost parent and, if that is a Stage,
 * scales by the canvas's box on the page.
 */
import type { Container } from 'pixi.js';
import { Stage } from '#platform/ui/Stage';

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The part of the page that a view covers, in the page's pixels. */
export function pageArea(view: Container): Area {
  let root = view;
  while (root.parent) root = root.parent;
  const { x, y, width, height } = view.getBounds();
  // Outside a Stage there is no canvas to measure, so the bounds stay unscaled.
  if (!(root instanceof Stage)) return { x, y, width, height };
  const box = (root.renderer.canvas as HTMLCanvasElement).getBoundingClientRect();
  // A root 1280 wide in a box 640 wide gives 0.5.
  const [wide, high] = [box.width / root.width, box.height / root.height];
  return { x: box.left + x * wide, y: box.top + y * high, width: width * wide, height: height * high };
}
