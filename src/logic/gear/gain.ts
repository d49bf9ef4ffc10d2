import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import type { GridData } from '../items/GridData';
import { checkNbvalue, checkSubType, piecePower } from './power';
import { INTO_GEAR } from './slots';
import { lists } from '../text/joined';

/** The power that a piece has over the one worn in its slot; nothing when it is no gain or not for the career. */
export function powerGain(item: Partial<GridData> & { itemId: number }): number | undefined {
  const row = cm.item[item.itemId];
  if (row?.[ItemColumn.kind] !== 2 || INTO_GEAR.includes(row[ItemColumn.craftKind])) return undefined;
  const careers = row[ItemColumn.careers];
  if (careers && !lists(careers, gd.player.career, '&')) return undefined;
  const gain = piecePower(item as GridData) - checkNbvalue(checkSubType(row[ItemColumn.slot]));
  return gain > 0 ? gain : undefined;
}
