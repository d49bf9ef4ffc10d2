import { BoxUtil } from '#logic/BoxUtil';
import type { ItemGridData } from '#logic/grid/GridData';
import type { Joined } from '#logic/text/joined';

/** The cells of a reward ("id#count&id#count"), with what a box holds in its place. `look` says how all of them show. */
export function rewardCells(reward: Joined, look: Partial<ItemGridData> = {}): ItemGridData[] {
  return BoxUtil.getItemOrBox(reward).map((cell) => Object.assign(cell, look));
}
