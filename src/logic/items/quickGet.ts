import { ItemColumn } from '#config/rows/item';
import { cm, gd, uim } from '#registry';

const WAYS_WINDOW = 808;

/** Opens or closes the window that tells where an item can be got; what has no such ways is bought with money, or missing. */
export function quickGetItem(itemId: number): void {
  if (!cm.item[itemId]?.[ItemColumn.wayGet]) gd.using.showLack(itemId);
  else uim.showOrHide(WAYS_WINDOW, { data: null, args: [itemId] });
}
