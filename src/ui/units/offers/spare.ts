import { ItemColumn } from '#config/rows/item';
import { BoxUtil } from '#logic/items/BoxUtil';
import { hero } from '#logic/items/isOwned';
import { isSpare } from '#logic/items/need';
import { colouredName } from '#logic/items';
import type { Joined } from '#logic/text/joined';
import { cm, gd } from '#registry';

/** The names of what the hero would pay for although he has it already, be it in the warehouse, or wears better. */
export function spareIn(goods: Joined): string[] {
  const owner = { ...hero, held: (itemId: number) => hero.held(itemId) + gd.storage.countOf(itemId) };
  return BoxUtil.getItemOrBox(goods).flatMap(({ itemId }) => {
    const row = cm.item[itemId];
    return row && isSpare(owner, row, cm) ? colouredName(row[ItemColumn.id]) : [];
  });
}
