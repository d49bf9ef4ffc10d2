import type { WindowTable } from '#ui/framework/windowLines';
import { CangBaoTuCtrl } from './CangBaoTuCtrl';
import { MiniMapPop } from './MiniMapPop';

/** The map, and where treasure maps lead. */
export const windows: WindowTable = {
  804: MiniMapPop,
  3202: { create: CangBaoTuCtrl, layer: 'hudLayer', esc: false },
};
