import { ItemColumn } from '#config/rows/item';
import { getEquipCopy } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { gd, TipsManager } from '#registry';
import type { TipPlace } from '../tipOn';

const ITEM = 1;
const EQUIPMENT = 4;
/** Equipment, beast skills, and the gear of pets. */
const GEAR_KINDS = [2, 7, 10];
const WORN = 2;
const SHOWN = 3;
/** What the tooltip tells of gear, by where its cell stands. */
const modes: Readonly<Record<number, number>> = { 1: 1, 29: 8, 37: 10, 46: 13, 44: 4, 51: 4 };
/** Cells whose taps are the window's own on phones. */
export const WINDOW_TAPS = [1, 2, 3, 8, 9, 22, 23, 24, 25, 27, 28, 33, 38, 39, 45];

function isWorn({ lid, config }: GridData): boolean {
  const slot = config?.[ItemColumn.slot] ?? 0;
  const key = keyOf(lid);
  return (
    key !== '0' &&
    [slot, SECOND_SLOTS[slot] ?? slot].some((place) => keyOf(gd.worn.equipInfo[place]?.lid) === key)
  );
}

/** Opens the tooltip of a cell's item beside the cell, or those of all that is worn there. */
export function openCellTip(shown: GridData, { xx, yy, x }: TipPlace, wanted?: number): void {
  const [record = shown, ...others] = shown.wornWith ?? [];
  const kind = record.config?.[ItemColumn.kind] ?? 0;
  const isGear = GEAR_KINDS.includes(kind);
  const usual = isGear ? (modes[record.from ?? 0] ?? (isWorn(record) ? WORN : SHOWN)) : SHOWN;
  const mode = wanted ?? shown.tipMode ?? usual;
  TipsManager.Instance.showTips(isGear ? EQUIPMENT : ITEM, getEquipCopy(record, xx, yy), mode, x);
  others.forEach((other, i) =>
    TipsManager.Instance.showTips(EQUIPMENT, getEquipCopy(other, 0, 0), mode, 0, 0, i + 2),
  );
}
