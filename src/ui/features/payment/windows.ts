import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityRechargePop } from './ActivityRechargePop';
import { ActivityXianShiJingXi } from './ActivityXianShiJingXi';
import { NewLingLongTouZiDailyReward, YiHuoTouZiDailyReward } from './DailyFloorsPop';
import { FreeVipPop } from './FreeVipPop';
import { MengZhuLingPop } from './MengZhuLingPop';
import { NewLingLongTouZiPop, YiHuoTaTouZi } from './PlanPop';
import { QrCodePop } from './QrCodePop';
import { QrWebPop } from './QrWebPop';
import { RechargedPop } from './RechargedPop';
import { TerminalPop } from './TerminalPop';

/** Recharge and payment, membership and privileges. */
export const windows: WindowTable = {
  237: MengZhuLingPop,
  244: FreeVipPop,
  356: NewLingLongTouZiPop,
  358: NewLingLongTouZiDailyReward,
  367: YiHuoTouZiDailyReward,
  561: ActivityXianShiJingXi,
  566: TerminalPop,
  694: RechargedPop,
  898: YiHuoTaTouZi,
  1001: QrCodePop,
  1002: QrWebPop,
  3503: ActivityRechargePop,
};
