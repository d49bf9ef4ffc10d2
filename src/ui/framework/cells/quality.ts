import { ItemColumn } from '#config/rows/item';
import { ITEM_COLORS_ARR } from '#logic/html/colours';
import type { ItemRow } from '#logic/items/GridData';

/** Better items than this shine. */
export const showEffQuality = 21;

const FRAMES = 9;

/** Qualities are tens with shades between them, or plain steps. */
export function qualityStep(row: ItemRow): number {
  const quality = row[ItemColumn.nameQuality] || row[ItemColumn.quality];
  return quality < 10 ? quality : Math.floor(quality / 10);
}

export const qualityFrame = (row: ItemRow): string =>
  `quality_${Math.max(0, Math.min(qualityStep(row) - 1, FRAMES))}`;

export const qualityColour = (row: ItemRow): number => ITEM_COLORS_ARR[row[ItemColumn.quality]] ?? 0xffffff;
