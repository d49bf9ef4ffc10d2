import type { WindowTable } from './framework/windowLines';
import { BagPop } from './features/bag/BagPop';
import { RecyclePop } from './features/bag/RecyclePop';
import { RecycleSettingDialog } from './features/bag/RecycleSettingDialog';
import { RecycleTipsDialog } from './features/bag/RecycleTipsDialog';
import { StoragePop } from './features/bag/StoragePop';
import { RolePop } from './features/character/RolePop';
import { YaBiao } from './features/escort/YaBiao';
import { YaBiaoResult } from './features/escort/YaBiaoResult';
import { NpcDeliver } from './features/npc/NpcDeliver';
import { NpcNewFunction } from './features/npc/NpcNewFunction';
import { NpcPropAccessDialog } from './features/npc/NpcPropAccessDialog';
import { AutoPatrolDialog } from './features/patrol/AutoPatrolDialog';
import { AutoPatrolDialog2 } from './features/patrol/AutoPatrolDialog2';
import { AutoPatrolPop } from './features/patrol/AutoPatrolPop';
import { MainTaskPop } from './features/quest/MainTaskPop';
import { MiniMapPop } from './features/worldmap/MiniMapPop';
import { CreateRolePop } from './framework/dialogs/CreateRolePop';
import { TianMoTaskDialog } from './framework/dialogs/TianMoTaskDialog';
import { UnionCreateDialog } from './framework/dialogs/UnionCreateDialog';
import { UnionPositionDialog } from './framework/dialogs/UnionPositionDialog';
import { UnionRedPackDialog } from './framework/dialogs/UnionRedPackDialog';
import { UserTipsDialog } from './framework/dialogs/UserTipsDialog';
import { YJMLCResultDialog } from './framework/dialogs/YJMLCResultDialog';
import { ZWayGetDialog } from './framework/dialogs/ZWayGetDialog';
import { ZWayGetDialog2 } from './framework/dialogs/ZWayGetDialog2';
import { BuffSmallTips } from './framework/tips/BuffSmallTips';
import { BatchItemCompoundAlert } from './framework/windows/BatchItemCompoundAlert';
import { CouponPop } from './framework/windows/CouponPop';
import { KuaFuBossTipsDialog } from './framework/windows/KuaFuBossTipsDialog';
import { LoadingPop } from './framework/windows/LoadingPop';
import { LowHpPop } from './framework/windows/LowHpPop';
import { RechargeAlert } from './framework/windows/RechargeAlert';
import { ReliveDialog } from './framework/windows/ReliveDialog';
import { RulesPop } from './framework/windows/RulesPop';
import { SelectCountPop } from './framework/windows/SelectCountPop';
import { ServerNoticePop } from './framework/windows/ServerNoticePop';
import { StoreBuyItemAlert } from './framework/windows/StoreBuyItemAlert';
import { H5HomeUIDownCtrl } from './hud/mobile/H5HomeUIDownCtrl';
import { H5RightActiveCtrl } from './hud/right/H5RightActiveCtrl';
import { MobileTaskLinkAlert } from './hud/right/MobileTaskLinkAlert';
import { HomeUIRightCtrl } from './hud/desktop/HomeUIRightCtrl';
import { HomeUIUpCtrl } from './hud/desktop/HomeUIUpCtrl';
import { H5HomeUIUpCtrl } from './hud/desktop/H5HomeUIUpCtrl';
import { HomeUIVirtual } from './hud/joystick/HomeUIVirtual';
import { HomeSmallMapCtrl } from './hud/map/HomeSmallMapCtrl';
import { AttrInfoUI } from './hud/attributes/AttrInfoUI';
import { FireMonkeyNotice } from './hud/notices/FireMonkeyNotice';
import { MapSkillWindow, RandomSkillBtn1 } from './hud/keys/BorrowedSkillWindow';
import { HomeUiDownCtrl } from './hud/desktop/HomeUiDownCtrl';
import { BloodMainView } from './hud/targets/BloodMainView';
import { H5BuffInfoDialog } from './hud/targets/H5BuffInfoDialog';

/** Every window by its id, one line each: its class, or a record with its layer. Only the start-up code imports this. */
export const windowTable: WindowTable = {
  11: { create: LoadingPop, layer: 'topLayer' },
  199: { create: BloodMainView, layer: 'hudLayer', keep: true },
  203: { create: HomeUiDownCtrl, layer: 'hudLayer', keep: true },
  206: { create: HomeUIRightCtrl, layer: 'hudLayer', keep: true },
  211: { create: AttrInfoUI, layer: 'hudLayer', keep: true },
  213: { create: HomeSmallMapCtrl, layer: 'hudLayer', keep: true },
  216: { create: H5RightActiveCtrl, layer: 'hudLayer', keep: true, esc: false },
  220: { create: H5HomeUIDownCtrl, layer: 'hudLayer', keep: true },
  224: { create: MobileTaskLinkAlert, layer: 'hudLayer', esc: true },
  226: { create: HomeUIUpCtrl, layer: 'hudLayer', keep: true },
  231: { create: HomeUIVirtual, layer: 'hudLayer', keep: true },
  301: MainTaskPop,
  428: KuaFuBossTipsDialog,
  449: TianMoTaskDialog,
  450: ZWayGetDialog2,
  501: RolePop,
  541: BagPop,
  542: StoragePop,
  548: YaBiao,
  634: BatchItemCompoundAlert,
  665: { create: YaBiaoResult, esc: false },
  670: RecyclePop,
  683: SelectCountPop,
  695: AutoPatrolPop,
  705: UnionCreateDialog,
  706: UnionPositionDialog,
  708: UserTipsDialog,
  711: StoreBuyItemAlert,
  718: H5BuffInfoDialog,
  727: CouponPop,
  737: RechargeAlert,
  749: RulesPop,
  791: RecycleTipsDialog,
  792: RecycleSettingDialog,
  804: MiniMapPop,
  808: ZWayGetDialog,
  819: NpcPropAccessDialog,
  845: { create: FireMonkeyNotice, layer: 'hudLayer', esc: false },
  850: LowHpPop,
  855: { create: RandomSkillBtn1, layer: 'hudLayer' },
  856: { create: BuffSmallTips, layer: 'tipLayer' },
  857: { create: MapSkillWindow, layer: 'hudLayer' },
  911: AutoPatrolDialog,
  912: AutoPatrolDialog2,
  992: { create: ReliveDialog, layer: 'alertLayer', esc: false },
  2000: { create: ServerNoticePop, layer: 'topLayer', esc: false },
  // Windows that no table or message names are counted from here on.
  3101: UnionRedPackDialog,
  3102: { create: YJMLCResultDialog, esc: false },
  3103: { create: CreateRolePop, esc: false },
  3104: NpcDeliver,
  3105: { create: H5HomeUIUpCtrl, layer: 'hudLayer', keep: true },
  3301: { create: NpcNewFunction, esc: true },
};
