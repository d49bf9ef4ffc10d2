import { clock } from '#platform/services/Clock';
import { boxOf } from '#platform/ui/places';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { openWindows } from '#ui/framework/notices/newsLayer';
import type { UIBase } from '#ui/framework/UIBase';

/** Whether a window covers part of a card of the main screen: the rest would show through between its tabs. */
export function isUnderWindow(card: View): boolean {
  const box = boxOf(card);
  return openWindows().some((window) => window.getBounds().rectangle.intersects(box));
}

/** Looks again whenever a window has opened or closed, once all have their places. */
export function followWindows(card: UIBase, look: () => void): void {
  const { popLayer } = uim.layers;
  const soon = (): unknown => clock.after(0, look, card);
  popLayer.on('childAdded', soon).on('childRemoved', soon);
  card.own(() => popLayer.off('childAdded', soon).off('childRemoved', soon));
}
