import { gd, ncm } from '#registry';
import { kindOf, nameOf } from '../items';
import { type ItemCount, itemCounts } from '../text/items';
import type { Joined } from '../text/joined';

const isHeld = ({ itemId, count }: ItemCount, bound: boolean, worn = false): boolean =>
  gd.bag.getCount(itemId, bound, true, true, worn) >= count;

const tellLack = ({ itemId }: ItemCount): void => ncm.err(`${nameOf(itemId)}不足`);

function holdsAll(cost: Joined, bound: boolean, worn: boolean, showNotice: boolean): boolean {
  const lack = itemCounts(cost).find((entry) => !isHeld(entry, bound, worn));
  if (lack && showNotice) tellLack(lack);
  return !lack;
}

/** Whether every entry of a cost ("id#count&id#count") is held. */
export function checkCostItems(cost: Joined, bound = false, showNotice = false): boolean {
  return holdsAll(cost, bound, false, showNotice);
}

const COIN = 1;
/** Charms and ingots, free and bound: what people pay for. */
const PRECIOUS: readonly number[] = [2, 6, 20, 41];
export const isPrecious = (itemId: number): boolean => PRECIOUS.includes(itemId);

/** Two tries of three succeed: no dot asks for a step that mostly loses. Chances are in hundredths of a percent. */
export const isLikely = (chance: number): boolean => chance >= 6667;

/** Whether the fee for using something that is at hand calls for being paid: it is held, and nobody pays for it. */
export const callsForFee = (cost: Joined, bound = true): boolean =>
  !itemCounts(cost).some(({ itemId }) => isPrecious(itemId)) && checkCostItems(cost, bound);

/**
 * Whether a cost calls for being paid: the same, and it isn't money alone. Players spend that when they like, and a red dot
 * would burn as long as they have some. Every dot that asks for a price goes by this.
 */
export const callsForPay = (cost: Joined, bound = true): boolean =>
  itemCounts(cost).some(({ itemId }) => kindOf(itemId) !== COIN) && callsForFee(cost, bound);

/** The same with worn pieces counted. */
export function checkCostItems3(cost: Joined, bound = true, showNotice = false): boolean {
  return holdsAll(cost, bound, true, showNotice);
}

/** Whether some entry of a cost is held; each that is not before it is told. Nothing to pay is paid. */
export function checkCostSome(cost: Joined, bound = true, showNotice = false): boolean {
  const entries = itemCounts(cost);
  for (const entry of entries) {
    if (isHeld(entry, bound)) return true;
    if (showNotice) tellLack(entry);
  }
  return entries.length === 0;
}

/** Whether one of the alternatives ("id#count|id#count") is held; the last one is told when none is. */
export function checkCostItems1(cost: Joined, bound = true, showNotice = false): boolean {
  const entries = itemCounts(cost, '|');
  const last = entries.at(-1);
  if (!last || entries.some((entry) => isHeld(entry, bound))) return true;
  if (showNotice) tellLack(last);
  return false;
}
