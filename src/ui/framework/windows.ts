import type { WindowTable } from './windowLines';
import { CreateRolePop } from './dialogs/CreateRolePop';
import { TianMoTaskDialog } from './dialogs/TianMoTaskDialog';
import { UnionCreateDialog } from './dialogs/UnionCreateDialog';
import { UnionPositionDialog } from './dialogs/UnionPositionDialog';
import { UnionRedPackDialog } from './dialogs/UnionRedPackDialog';
import { UserTipsDialog } from './dialogs/UserTipsDialog';
import { YJMLCResultDialog } from './dialogs/YJMLCResultDialog';
import { ZWayGetDialog } from './dialogs/ZWayGetDialog';
import { ZWayGetDialog2 } from './dialogs/ZWayGetDialog2';
import { BuffSmallTips } from './tips/BuffSmallTips';
import { BatchItemCompoundAlert } from './windows/BatchItemCompoundAlert';
import { CouponPop } from './windows/CouponPop';
import { KuaFuBossTipsDialog } from './windows/KuaFuBossTipsDialog';
import { LoadingPop } from './windows/LoadingPop';
import { LowHpPop } from './windows/LowHpPop';
import { RechargeAlert } from './windows/RechargeAlert';
import { ReliveDialog } from './windows/ReliveDialog';
import { RulesPop } from './windows/RulesPop';
import { SelectCountPop } from './windows/SelectCountPop';
import { ServerNoticePop } from './windows/ServerNoticePop';
import { StoreBuyItemAlert } from './windows/StoreBuyItemAlert';

/** Windows that every feature may open. */
export const windows: WindowTable = {
  11: { create: LoadingPop, layer: 'topLayer' },
  428: KuaFuBossTipsDialog,
  449: TianMoTaskDialog,
  450: ZWayGetDialog2,
  634: BatchItemCompoundAlert,
  683: SelectCountPop,
  705: UnionCreateDialog,
  706: UnionPositionDialog,
  708: UserTipsDialog,
  711: StoreBuyItemAlert,
  727: CouponPop,
  737: RechargeAlert,
  749: RulesPop,
  808: ZWayGetDialog,
  850: LowHpPop,
  856: { create: BuffSmallTips, layer: 'tipLayer' },
  992: { create: ReliveDialog, layer: 'alertLayer', esc: false },
  2000: { create: ServerNoticePop, layer: 'topLayer', esc: false },
  3101: UnionRedPackDialog,
  3102: { create: YJMLCResultDialog, esc: false },
  3103: { create: CreateRolePop, esc: false },
};
