import { gd, ncm } from '#registry';
import { nameOf } from './items';
import { type ItemCount, itemCounts } from './text/items';
import type { Joined } from './text/joined';

/** What counts as held: the plain amount, bound ones too, or worn pieces as well. */
type Counting = 'plain' | 'bound' | 'worn';

function isHeld({ itemId, count }: ItemCount, counting: Counting): boolean {
  const held =
    counting === 'worn'
      ? gd.bag.getCount(itemId, true, true, true, true)
      : gd.bag.getCount(itemId, counting === 'bound');
  return held >= count;
}

const tellLack = ({ itemId }: ItemCount): void => ncm.err(`${nameOf(itemId)}不足`);

/** The first entry that is not held. */
function lacking(cost: Joined, counting: Counting): ItemCount | undefined {
  return itemCounts(cost).find((entry) => !isHeld(entry, counting));
}

function holdsAll(cost: Joined, counting: Counting, showNotice: boolean): boolean {
  const lack = lacking(cost, counting);
  if (lack && showNotice) tellLack(lack);
  return !lack;
}

/** Whether every entry of a cost ("id#count&id#count") is held. */
export function checkCostItems(cost: Joined, bound = false, showNotice = false): boolean {
  return holdsAll(cost, bound ? 'bound' : 'plain', showNotice);
}

/** The same with worn pieces counted. */
export function checkCostItems3(cost: Joined, bound = true, showNotice = false): boolean {
  return holdsAll(cost, bound ? 'worn' : 'plain', showNotice);
}

/** Whether some entry of a cost is held; each that is not before it is told. Nothing to pay is paid. */
export function checkCostSome(cost: Joined, bound = true, showNotice = false): boolean {
  const entries = itemCounts(cost);
  for (const entry of entries) {
    if (isHeld(entry, bound ? 'bound' : 'plain')) return true;
    if (showNotice) tellLack(entry);
  }
  return entries.length === 0;
}

/** Whether one of the alternatives ("id#count|id#count") is held; the last one is told when none is. */
export function checkCostItems1(cost: Joined, bound = true, showNotice = false): boolean {
  const entries = itemCounts(cost, '|');
  const last = entries.at(-1);
  if (!last || entries.some((entry) => isHeld(entry, bound ? 'bound' : 'plain'))) return true;
  if (showNotice) tellLack(last);
  return false;
}
