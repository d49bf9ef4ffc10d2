/*
 * Picks out of some goods what the hero has enough of or would gain nothing by wearing, and gives
 * the names.
 */
import { ItemColumn } from '#config/rows/item';
import { ItemKind } from '#data/bag/BagData';
import { INTO_GEAR, SECOND_SLOTS } from '#logic/gear/slots';
import { BoxUtil } from '#logic/items/BoxUtil';
import type { ItemRow } from '#logic/items/GridData';
import { hero } from '#logic/items/isOwned';
import { neededBy } from '#logic/items/need';
import { colouredName } from '#logic/items';
import type { Joined } from '#logic/text/joined';
import { cm, gd } from '#registry';

/** He has it already, be it in the warehouse, or wears better. */
function isSpare(row: ItemRow): boolean {
  const [id, slot] = [row[ItemColumn.id], row[ItemColumn.slot]];
  const held = hero.held(id) + gd.storage.countOf(id);
  const isWorn =
    row[ItemColumn.kind] === ItemKind.EQUIPMENT && slot && !INTO_GEAR.includes(row[ItemColumn.craftKind]);
  // What isn't worn is spare once bag and warehouse together hold as many as he needs.
  if (!isWorn) return neededBy(hero, row, cm) <= held;
  const places = [slot, SECOND_SLOTS[slot]].filter((one) => one !== undefined);
  // Places that the piece could fill without a loss; an empty one has grade 0. With grades 3 and 5
  // worn, a piece of grade 4 has one open place: it is spare if he holds one, not if he holds
  // none.
  const open = places.filter((place) => {
    const piece = hero.worn(place);
    return piece !== row && (piece?.[ItemColumn.grade] ?? 0) <= row[ItemColumn.grade];
  });
  return open.length <= held;
}

/** The names of what the hero would pay for in vain. */
export function spareIn(goods: Joined): string[] {
  return BoxUtil.getItemOrBox(goods).flatMap(({ itemId }) => {
    const row = cm.item[itemId];
    return row && isSpare(row) ? colouredName(itemId) : [];
  });
}
