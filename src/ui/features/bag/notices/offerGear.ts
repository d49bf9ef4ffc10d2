import { ItemColumn } from '#config/rows/item';
import { slotOf } from '#logic/items';
import { INTO_GEAR } from '#logic/gear/slots';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

const NEW_GEAR = 3532;

/** Offers the hero to put on what was made, when it is gear that he may wear and that makes him stronger. */
export function offerGear(made: Joined): void {
  const itemId = itemCount(made)?.itemId ?? 0;
  // Stones and souls name the slot of the gear that takes them.
  if (INTO_GEAR.includes(cm.item[itemId]?.[ItemColumn.craftKind] ?? 0)) return;
  const piece = gd.bag.getSubtype(slotOf(itemId)).find((held) => held.itemId === itemId);
  if (piece && gd.wearOffers.wearGain(piece)) uim.show(NEW_GEAR, new UIData(itemId));
}
