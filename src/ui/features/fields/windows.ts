import type { WindowTable } from '#ui/framework/windowLines';
import { HongHuangBossInfoView } from './HongHuangBossInfoView';

/** Maps that many share. */
export const windows: WindowTable = {
  210: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
  214: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
};
