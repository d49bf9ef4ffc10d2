import { type Container, Rectangle } from 'pixi.js';
import { Stage } from '#platform/ui/Stage';
import type { View } from '#platform/ui/View';

/** The top of the display tree that a view stands in. */
export function rootOf(view: Container): Container {
  let root = view;
  while (root.parent) root = root.parent;
  return root;
}

/** What notches and rounded corners take of the stage. */
export function insetsOf(view: Container): { left: number; top: number; right: number; bottom: number } {
  const root = rootOf(view);
  if (!(root instanceof Stage)) return { left: 0, top: 0, right: 0, bottom: 0 };
  const { safeLeft: left, safeTop: top, safeRight: right, safeBottom: bottom } = root;
  return { left, top, right, bottom };
}

/** The place of a view's box on the stage, whatever is drawn in it. */
export function boxOf(view: View): Rectangle {
  const near = view.toGlobal({ x: 0, y: 0 });
  const far = view.toGlobal({ x: view.width, y: view.height });
  return new Rectangle(near.x, near.y, far.x - near.x, far.y - near.y);
}
