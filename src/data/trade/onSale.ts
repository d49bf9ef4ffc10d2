import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { itemCount } from '#logic/text/items';
import { cm, gd } from '#registry';
import { StoreData } from './StoreData';

type StoreRow = RowOf<'store'>;

/** The goods that a shop shows now, in its order. */
export const onSale = (shop: number): StoreRow[] =>
  (gd.store.getStroeListById(shop) ?? []).filter(isShown).sort((a, b) => a.index - b.index);

/** The handbook's shop shows what still has to be earned, hides what is used up, and a group's goods follow its own. */
function isShown(row: StoreRow): boolean {
  const isOpen = checkCondition(row.showCondition);
  if (row.sellId !== StoreData.Store_handbook) return isOpen;
  if (gd.tulu.isComplete(itemCount(row.itemId)?.itemId ?? 0)) return false;
  const left = gd.store.getLimitCount(row);
  const group = cm.store[row.storeGroup];
  const isDue = group ? left > 0 && gd.store.getLimitCount(group) <= 0 : left > 0 || left === -1;
  return isDue && (isOpen || !!row.buyCondition);
}
