import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityMoChongGiftPop } from './ActivityMoChongGiftPop';
import { ActivityStoreLeiJiPrizePop } from './ActivityStoreLeiJiPrizePop';
import { ZanZhuDuiHuanMinPop, ZanZhuDuiHuanPop } from './ExchangePops';
import { GiftChoicePop } from './GiftChoicePop';
import { ShenBingBiStorePop, StoreCailiaoPop, StoreReinPop } from './ShopPop';
import { MilingStore } from './MilingStore';
import { StorePop } from './StorePop';
import { storeBuyTipView } from './storeBuyTipView';
import { TreasureMapStoreBuyItemAlert } from './TreasureMapStoreBuyItemAlert';
import { TreasureMapStorePop } from './TreasureMapStorePop';
import { ZanZhuPop } from './ZanZhuPop';

/** The mall and the other shops. */
export const windows: WindowTable = {
  297: ZanZhuDuiHuanMinPop,
  298: ZanZhuDuiHuanPop,
  299: ZanZhuPop,
  520: StorePop,
  521: ActivityStoreLeiJiPrizePop,
  600: ActivityMoChongGiftPop,
  3421: StoreReinPop,
  3422: StoreCailiaoPop,
  3423: ShenBingBiStorePop,
  3424: storeBuyTipView,
  3425: TreasureMapStorePop,
  3427: GiftChoicePop,
  3504: MilingStore,
  739: TreasureMapStoreBuyItemAlert,
};
