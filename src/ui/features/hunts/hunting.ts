import { checkCostItems } from '#logic/costs';
import { quickGetItem } from '#logic/quickGet';
import { present } from '#logic/lists';
import { type ItemCount, itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import type { Prize } from '#ui/units/draws/Prize';

/** Whether a hunt can be paid; else the window opens that tells where its price is had. */
export function paysHunt(cost: Joined): boolean {
  const price = itemCount(cost);
  if (!price || checkCostItems(cost, true)) return !!price;
  quickGetItem(price.itemId);
  return false;
}

/** The prizes that were found: of equal ones the first. What is no prize here is left out. */
export const foundIn = (prizes: readonly Prize[], found: readonly (ItemCount | null)[]): number[] =>
  present(found).flatMap(
    ({ itemId, count }) => prizes.find(({ item }) => item === `${itemId}#${count}`)?.key ?? [],
  );
