import type { WindowTable } from '../windowLines';
import { CreateRolePop } from './CreateRolePop';
import { TianMoTaskDialog } from './TianMoTaskDialog';
import { UnionCreateDialog } from './UnionCreateDialog';
import { UnionPositionDialog } from './UnionPositionDialog';
import { UnionRedPackDialog } from './UnionRedPackDialog';
import { UserTipsDialog } from './UserTipsDialog';
import { YJMLCResultDialog } from './YJMLCResultDialog';
import { ZWayGetDialog } from './ZWayGetDialog';
import { CouponPop } from '../windows/CouponPop';
import { KuaFuBossTipsDialog } from '../windows/KuaFuBossTipsDialog';
import { RechargeAlert } from '../windows/RechargeAlert';
import { RulesPop } from '../windows/RulesPop';
import { SelectCountPop } from '../windows/SelectCountPop';
import { StoreBuyItemAlert } from '../windows/StoreBuyItemAlert';

/** Windows that every feature may open. */
export const windows: WindowTable = {
  428: KuaFuBossTipsDialog,
  449: TianMoTaskDialog,
  683: SelectCountPop,
  705: UnionCreateDialog,
  706: UnionPositionDialog,
  708: UserTipsDialog,
  711: StoreBuyItemAlert,
  727: CouponPop,
  737: RechargeAlert,
  749: RulesPop,
  808: ZWayGetDialog,
  3101: UnionRedPackDialog,
  3102: { create: YJMLCResultDialog, esc: false },
  3103: { create: CreateRolePop, esc: false },
};
