import { ItemColumn } from '#config/rows/item';
import { ITEM_COLORS_ARR } from '#logic/html/colours';
import type { ItemRow } from '#logic/grid/GridData';

/** Better items than this shine. */
export const showEffQuality = 21;

const FRAMES = 9;

/** Frames go by the steps of name colours: tens with shades between them, or plain steps. */
export function qualityFrame(row: ItemRow): string {
  const quality = row[ItemColumn.nameQuality] || row[ItemColumn.quality];
  const step = quality < 10 ? quality : Math.floor(quality / 10);
  return `quality_${Math.max(0, Math.min(step - 1, FRAMES))}`;
}

export const qualityColour = (row: ItemRow): number => ITEM_COLORS_ARR[row[ItemColumn.quality]] ?? 0xffffff;
