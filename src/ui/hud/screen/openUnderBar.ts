import { uim, type WindowArgs } from '#registry';

/** The lower bar of phones. */
const BAR = 220;

/** Opens a window of the main screen. On phones the lists and tips that the bar unfolds cover it. */
export function openUnderBar(id: number, data?: WindowArgs): void {
  const window = uim.show(id, data);
  const bar = uim.getUI(BAR);
  const layer = window?.parent;
  if (!layer || bar?.parent !== layer) return;
  const place = layer.getChildIndex(bar);
  if (layer.getChildIndex(window) > place) layer.setChildIndex(window, place);
}
