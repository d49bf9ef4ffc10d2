import type { WindowTable } from '#ui/framework/windowLines';
import { TongTianLuResultPop } from './TongTianLuResultPop';
import { XiongShouTiaoZhanResultPop } from './XiongShouTiaoZhanResultPop';
import { ZhenFaMiJingResultPop } from './ZhenFaMiJingResultPop';

/** Towers and realms that heroes climb level by level. */
export const windows: WindowTable = {
  889: { create: XiongShouTiaoZhanResultPop, esc: false },
  891: { create: TongTianLuResultPop, esc: false },
  893: { create: ZhenFaMiJingResultPop, esc: false },
};
