import type { Container } from 'pixi.js';

const ways = new WeakMap<Container, () => void>();

/** The escape key closes this part of a window before the window itself. */
export function leavesFirst(part: Container, close = (): void => void (part.visible = false)): void {
  ways.set(part, close);
}

/** Closes the topmost such part that shows in a window. Says whether there was one. */
export function leavePart(within: Container): boolean {
  if (!within.visible) return false;
  const close = ways.get(within);
  close?.();
  return !!close || within.children.toReversed().some(leavePart);
}
