import type { Container } from 'pixi.js';
import { Stage } from '#platform/ui/Stage';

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
