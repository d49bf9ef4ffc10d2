import { type Container, Rectangle } from 'pixi.js';
import type { View } from './View';

/** The top of the display tree that a view stands in. */
export function rootOf(view: Container): Container {
  let root = view;
  while (root.parent) root = root.parent;
  return root;
}

/** The place of a view's box on the stage, whatever is drawn in it. */
export function boxOf(view: View): Rectangle {
  const near = view.toGlobal({ x: 0, y: 0 });
  const far = view.toGlobal({ x: view.width, y: view.height });
  return new Rectangle(near.x, near.y, far.x - near.x, far.y - near.y);
}

/** Whether a view stands on a stage, and neither it nor a view around it is hidden. */
export function isShown(view: Container, stage: Container): boolean {
  let at: Container | null = view;
  while (at?.visible && at.renderable && at !== stage) at = at.parent;
  return at === stage;
}
