import { BoxUtil } from '#logic/items/BoxUtil';
import type { ItemGridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';

/** The cells of a reward ("id#count&id#count"), with what a box holds in its place. `look` says how all of them show. */
export function rewardCells(reward: Joined, look: Partial<ItemGridData> = {}): ItemGridData[] {
  return BoxUtil.getItemOrBox(reward).map((cell) => Object.assign(cell, look));
}

/** The same with boxes as they are: what was won, or lies on a wheel. */
export function itemCells(items: Joined): ItemGridData[] {
  return itemCounts(items).map(({ itemId, count }) => GridFactory.createItemGridVo(itemId, null, count));
}
