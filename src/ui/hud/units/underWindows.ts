import { clock } from '#platform/services/Clock';
import { boxOf } from '#platform/ui/places';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { openWindows } from '#ui/framework/notices/newsLayer';
import type { UIBase } from '#ui/framework/UIBase';

const CHAT_OF_PHONES = 302;

/** Whether a window or the open chat covers part of a card of the main screen: the rest would show through between its tabs. */
export function isUnderWindow(card: View): boolean {
  const box = boxOf(card);
  const chat = uim.getUI(CHAT_OF_PHONES);
  const above = chat ? [...openWindows(), chat] : openWindows();
  return above.some((window) => window.getBounds().rectangle.intersects(box));
}

/** Looks again whenever a window has opened or closed, once all have their places. */
export function followWindows(card: UIBase, look: () => void): void {
  const { popLayer } = uim.layers;
  const soon = (): unknown => clock.after(0, look, card);
  popLayer.on('childAdded', soon).on('childRemoved', soon);
  card.own(() => popLayer.off('childAdded', soon).off('childRemoved', soon));
}
