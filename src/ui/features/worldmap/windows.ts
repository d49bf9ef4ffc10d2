import type { WindowTable } from '#ui/framework/windowLines';
import { MiniMapPop } from './MiniMapPop';

/** The map. */
export const windows: WindowTable = {
  804: MiniMapPop,
};
