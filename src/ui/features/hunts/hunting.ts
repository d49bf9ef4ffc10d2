import type { Hunt } from '#data/hunts/HuntRecords';
import { checkCostItems } from '#logic/costs';
import { quickGetItem } from '#logic/quickGet';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';

/** Whether a hunt can be paid; else the window opens that tells where its price is had. */
export function paysHunt(cost: Joined): boolean {
  const price = itemCount(cost);
  if (!price || checkCostItems(cost, true)) return !!price;
  quickGetItem(price.itemId);
  return false;
}

/** The rows whose prizes a hunt has found: of equal prizes the first. What is no prize of these rows is left out. */
export function foundIn(rows: readonly { id: number; itemId: Joined }[], { item }: Hunt<12>): number[] {
  return item.flatMap((found) => {
    const row = rows.find(({ itemId }) => itemId === `${found?.itemId}#${found?.count}`);
    return row?.id ?? [];
  });
}
