import { uim } from '#registry';

const WAYS_WINDOW = 808;

/** Opens or closes the window that tells where an item can be got. */
export function quickGetItem(itemId: number): void {
  uim.showOrHide(WAYS_WINDOW, { data: null, args: [itemId] });
}
