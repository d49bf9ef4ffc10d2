import type { WindowTable } from '#ui/framework/windowLines';
import { Paimai } from './Paimai';
import { PaimaiJingPaiAlert } from './PaimaiJingPaiAlert';
import { PaimaiPutOnAlert2 } from './PaimaiPutOnAlert2';
import { PaimaiRecordPop } from './PaimaiRecordPop';
import { PaimaiXiajiaAlert } from './PaimaiXiajiaAlert';
import { TradeMoneyAlert } from './TradeMoneyAlert';
import { TradePop } from './TradePop';
import { TradeYaoqingDialog } from './TradeYaoqingDialog';

/** The auction house, and trade between two players. */
export const windows: WindowTable = {
  543: TradePop,
  591: Paimai,
  615: PaimaiPutOnAlert2,
  619: PaimaiXiajiaAlert,
  645: PaimaiRecordPop,
  663: TradeYaoqingDialog,
  3473: TradeMoneyAlert,
  3550: PaimaiJingPaiAlert,
};
