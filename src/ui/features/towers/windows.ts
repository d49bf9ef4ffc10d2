import type { WindowTable } from '#ui/framework/windowLines';
import { TongTianLuResultPop } from './TongTianLuResultPop';
import { ZhenFaMiJingResultPop } from './ZhenFaMiJingResultPop';

/** Towers and realms that heroes climb level by level. */
export const windows: WindowTable = {
  891: { create: TongTianLuResultPop, esc: false },
  893: { create: ZhenFaMiJingResultPop, esc: false },
};
