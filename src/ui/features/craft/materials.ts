import { ItemColumn } from '#config/rows/item';
import { kindOf, slotOf, worn } from '#logic/items';
import { SECOND_SLOTS } from '#logic/slots';
import type { ItemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

const [COIN, EQUIPMENT] = [1, 2];
/** The item that makes recipes cheaper while it is worn, with its rate, and the currencies that it saves. */
const Discount = { ITEM: 35602, ON: 35603 } as const;

export const isCoin = ({ itemId }: ItemCount): boolean => kindOf(itemId) === COIN;

/** What is paid for a recipe, with what the hero saves. */
export function priceOf(materials: readonly ItemCount[]): string {
  const [saver = 0, rate = 0] = numbers(cm.global[Discount.ITEM]?.value);
  const saves = saver > 0 && worn(slotOf(saver))?.itemId === saver;
  const saved = saves ? numbers(cm.global[Discount.ON]?.value) : [];
  return materials
    .filter(isCoin)
    .map(({ itemId, count }) => {
      return `${itemId}#${saved.includes(itemId) ? (count * (10_000 - rate)) / 10_000 : count}`;
    })
    .toReversed()
    .join('&');
}

/** Every copy that could go in has a soul, which would come back to the bag. */
export function usesSouls(materials: readonly ItemCount[]): boolean {
  for (const { itemId } of materials) {
    const row = cm.item[itemId];
    if (row?.[ItemColumn.kind] !== EQUIPMENT) return false;
    const slot = row[ItemColumn.slot];
    const onBody = [slot, SECOND_SLOTS[slot] ?? 0].flatMap((place) => worn(place) ?? []);
    const copies = [...gd.bag.equipList, ...onBody].filter((piece) => piece.itemId === itemId);
    if (copies.length === 0) return false;
    if (copies.every(({ gemId }) => gemId)) return true;
  }
  return false;
}
