import { ItemColumn } from '#config/rows/item';
import { kindOf, slotOf } from '#logic/items';
import { ItemKind } from '#data/bag/BagData';
import { INTO_GEAR } from '#logic/gear/slots';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

const NEW_GEAR = 3532;

/**
 * Offers the hero to put on what was made, when it is gear that he may wear and that makes him stronger. False while the bag
 * hasn't heard of it.
 */
export function offerGear(made: Joined): boolean {
  const itemId = itemCount(made)?.itemId ?? 0;
  // Stones and souls name the slot of the gear that takes them.
  const isWorn = !INTO_GEAR.includes(cm.item[itemId]?.[ItemColumn.craftKind] ?? 0);
  if (kindOf(itemId) !== ItemKind.EQUIPMENT || !isWorn) return true;
  const piece = gd.bag.getSubtype(slotOf(itemId)).find((held) => held.itemId === itemId);
  if (piece && gd.wearOffers.wearGain(piece)) uim.show(NEW_GEAR, new UIData(itemId));
  return !!piece;
}
