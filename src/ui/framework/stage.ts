/*
 * Reads the margins that a layout must keep clear from the stage at a view's root; a view whose
 * root is no `Stage` gets zeros.
 */
import type { Container } from 'pixi.js';
import { rootOf } from '#platform/ui/places';
import { Stage } from '#platform/ui/Stage';

export { boxOf, rootOf } from '#platform/ui/places';

/** What notches and rounded corners take of the stage. */
export function insetsOf(view: Container): { left: number; top: number; right: number; bottom: number } {
  const root = rootOf(view);
  if (!(root instanceof Stage)) return { left: 0, top: 0, right: 0, bottom: 0 };
  const { safeLeft: left, safeTop: top, safeRight: right, safeBottom: bottom } = root;
  return { left, top, right, bottom };
}
