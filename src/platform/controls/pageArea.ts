import { boxOf, rootOf } from '#platform/ui/places';
import { Stage } from '#platform/ui/Stage';
import type { View } from '#platform/ui/View';

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The part of the page that a view covers, in the page's pixels. */
export function pageArea(view: View): Area {
  const root = rootOf(view);
  const { x, y, width, height } = boxOf(view);
  if (!(root instanceof Stage)) return { x, y, width, height };
  const page = (root.renderer.canvas as HTMLCanvasElement).getBoundingClientRect();
  const [wide, high] = [page.width / root.width, page.height / root.height];
  return { x: page.left + x * wide, y: page.top + y * high, width: width * wide, height: height * high };
}

/** Lays an element of the page over an area. */
export function cover(element: HTMLElement, { x, y, width, height }: Area): void {
  Object.assign(element.style, {
    left: `${x}px`,
    top: `${y}px`,
    width: `${width}px`,
    height: `${height}px`,
  });
}
