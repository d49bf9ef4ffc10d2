import type { WindowTable } from '#ui/framework/windowLines';
import { GoalVipPop } from './ArtifactPage';
import { RelicMaterialsPop } from '#ui/units/picks/TickedItemsPop';
import { MingWenPop, MingWenShowPanel } from './MingWenPop';
import { MingWenRecyclePop } from './MingWenRecyclePop';
import { ShenZhuPop } from './ShenZhuPop';
import { ShengQiPop } from './ShengQiPop';
import { ShengShiSuitAlert, XinfaSuitAlert } from './ShengShiSuitAlert';
import { ShengShiUpAlert } from './ShengShiUpAlert';
import { ShengQiSuit } from './ShengQiSuit';

/** Relics and what makes them stronger. */
export const windows: WindowTable = {
  245: ShengQiPop,
  246: ShengShiUpAlert,
  247: ShengShiSuitAlert,
  349: XinfaSuitAlert,
  355: ShengQiSuit,
  590: MingWenPop,
  666: MingWenShowPanel,
  667: MingWenRecyclePop,
  849: RelicMaterialsPop,
  546: GoalVipPop,
  3453: ShenZhuPop,
};
