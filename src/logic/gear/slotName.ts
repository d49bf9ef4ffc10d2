import { ItemColumn } from '#config/rows/item';
import { cm } from '#registry';

const GEAR = 2;
const SLOT_NAMES = ['武器', '戒指', '手镯', '头盔', '衣服', '鞋子', '腰带', '项链', '戒指', '手镯'];

/** What is worn at a slot, as its pieces call themselves. */
export function slotName(slot: number): string {
  const isWornThere = (row: (typeof cm.item)[number]): boolean =>
    row?.[ItemColumn.kind] === GEAR && row[ItemColumn.slot] === slot;
  const piece = slot > 0 ? Object.values(cm.item).find(isWornThere) : undefined;
  return SLOT_NAMES[slot - 1] || (piece?.[ItemColumn.typeText] ?? '');
}
