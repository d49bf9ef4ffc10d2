import { ItemColumn } from '#config/rows/item';
import { cm } from '#registry';
import { GlobelUtil } from '../GlobelUtil';

const GEAR = 2;

/** What is worn at a slot, as its pieces call themselves. */
export function slotName(slot: number): string {
  const isWornThere = (row: (typeof cm.item)[number]): boolean =>
    row?.[ItemColumn.kind] === GEAR && row[ItemColumn.slot] === slot;
  const piece = slot > 0 ? Object.values(cm.item).find(isWornThere) : undefined;
  return GlobelUtil.getPosName(slot) || (piece?.[ItemColumn.typeText] ?? '');
}
