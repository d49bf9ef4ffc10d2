import type { Container } from 'pixi.js';
import { Label } from '#platform/ui/Label';

/** The texts that show in a view, in their order. */
export function textsOf(view: Container): string[] {
  if (!view.visible) return [];
  if (view instanceof Label) return view.text ? [view.text] : [];
  return view.children.flatMap(textsOf);
}
