import { powerGain } from '#logic/gain';
import { slotOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

const NEW_GEAR = 3532;

/** Offers to put on what was made, when it is gear that makes the hero stronger. */
export function offerGear(made: Joined): void {
  const itemId = itemCount(made)?.itemId ?? 0;
  const piece = gd.bag.getSubtype(slotOf(itemId)).find((held) => held.itemId === itemId);
  if (piece && powerGain(piece)) uim.show(NEW_GEAR, new UIData(itemId));
}
