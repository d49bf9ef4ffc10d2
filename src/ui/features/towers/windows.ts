import type { WindowTable } from '#ui/framework/windowLines';
import { LunhuitaPop } from './SamsaraPage';
import { ZhenFaMiJingDailyPanel, ZhenFaMiJingGiftPopPanel } from './RealmGifts';
import { TongTianHuikui } from './TongTianHuikui';
import { TongTianLuResultPop } from './TongTianLuResultPop';
import { XiongShouTiaoZhanResultPop } from './XiongShouTiaoZhanResultPop';
import { ShilianzhidiPop, TongTianLuPop, YiHuoTaPop } from './TowerPops';
import { TongTianLuDialog, YiHuoTaDialog } from './TowerRewards';
import { ZhenFaMiJingResultPop } from './ZhenFaMiJingResultPop';

/** Towers and realms that heroes climb level by level. */
export const windows: WindowTable = {
  889: { create: XiongShouTiaoZhanResultPop, esc: false },
  354: ShilianzhidiPop,
  689: ZhenFaMiJingDailyPanel,
  703: TongTianLuPop,
  704: TongTianHuikui,
  890: TongTianLuDialog,
  896: YiHuoTaPop,
  897: YiHuoTaDialog,
  528: LunhuitaPop,
  3491: ZhenFaMiJingGiftPopPanel,
  891: { create: TongTianLuResultPop, esc: false },
  893: { create: ZhenFaMiJingResultPop, esc: false },
};
