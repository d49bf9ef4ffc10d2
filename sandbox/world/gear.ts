import { ItemColumn } from '#config/rows/item';
import { content } from '../content';
import { ItemKind, type ItemRow } from './items';

/** The slots of common gear, from the weapon to the second bracelet. */
const LAST_SLOT = 10;
/** What is set into gear belongs to its slots, too. */
const IS_WORN = 1;

interface Wearer {
  level: number;
  career: number;
}

/** Whether a piece is for somebody's career. */
export const suits = (row: ItemRow, { career }: { career: number }): boolean =>
  !row[ItemColumn.career] || row[ItemColumn.career] === career;

/** The common gear that suits somebody and that he may wear. */
export function gearFor(wearer: Wearer): ItemRow[] {
  return Object.values(content.tables.item).filter((row) => {
    const slot = row[ItemColumn.slot];
    const isGear = row[ItemColumn.kind] === ItemKind.EQUIPMENT && slot >= 1 && slot <= LAST_SLOT;
    const isCommon = isGear && row[ItemColumn.craftKind] === IS_WORN;
    return isCommon && row[ItemColumn.level] <= wearer.level && suits(row, wearer);
  });
}

/** The best common piece for each slot that suits somebody. */
export function bestGearFor(wearer: Wearer): ItemRow[] {
  const best = new Map<number, ItemRow>();
  for (const row of gearFor(wearer)) {
    const known = best.get(row[ItemColumn.slot]);
    if (!known || row[ItemColumn.grade] > known[ItemColumn.grade]) best.set(row[ItemColumn.slot], row);
  }
  return [...best.values()];
}
