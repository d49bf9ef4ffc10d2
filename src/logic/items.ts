import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import type { EquipGridData } from './items/EquipGridData';
import { Html } from './Html';
import { ITEM_COLORS_ARR } from './html/colours';

/** What an item id says by its row; 0 or empty without one. */
export const kindOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.kind] || 0;
export const nameOf = (itemId: number): string => cm.item[itemId]?.[ItemColumn.name] ?? '';
/** Its name in the colour of its quality, marked up. */
export function colouredName(itemId: number): string {
  const row = cm.item[itemId];
  const quality = row?.[ItemColumn.nameQuality] || row?.[ItemColumn.quality] || 0;
  return Html.str(nameOf(itemId), ITEM_COLORS_ARR[quality] ?? 0xffffff);
}
export const gradeOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.grade] || 0;
/** Its place in sorted lists, lowest first. */
export const orderOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.order] || 0;
export const slotOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.slot] || 0;

/** The piece worn at a slot. */
export const worn = (slot: number): EquipGridData | undefined => gd.worn.equipInfo[slot];

/** The grade of the piece worn at a slot; none without one. */
export function wornGrade(slot: number): number | undefined {
  const piece = worn(slot);
  return piece && gradeOf(piece.itemId);
}

export const gradesOf = (pieces: readonly { itemId: number }[]): number[] =>
  pieces.map((piece) => gradeOf(piece.itemId));

export function slots(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}
