import type { WindowTable } from '#ui/framework/windowLines';
import { EquipDuanzaoPop, ShenbingDuanzaoPop } from './EquipDuanzaoPop';
import { FaBaoPop, MagicWeaponPop } from './FaBaoPop';
import { LongZhuangPop } from './LongZhuangPop';
import { EquipFuHunPop, EquipSplitPop, FuLingPop, HunDunPop, ShenShiPop } from './insetPages';
import { ShenZhuangInfoPanel } from './ShenZhuangInfoPanel';
import { ShenZhuangRecyclePanel } from './ShenZhuangRecyclePanel';
import { SmeltPop } from './SmeltPop';
import { TouBaoPop } from './TouBaoPop';
import { ZhuangBeiShenZhuPop } from './ZhuangBeiShenZhuPop';
import { ZhuangBeiShenZhuAttrPop } from './ZhuangBeiShenZhuAttrPop';

/** What is done to pieces of gear. */
export const windows: WindowTable = {
  324: FuLingPop,
  378: EquipDuanzaoPop,
  383: FaBaoPop,
  392: HunDunPop,
  455: LongZhuangPop,
  3431: EquipFuHunPop,
  3432: EquipSplitPop,
  3433: TouBaoPop,
  3435: MagicWeaponPop,
  3436: ShenbingDuanzaoPop,
  3452: ShenShiPop,
  3571: ZhuangBeiShenZhuPop,
  564: ShenZhuangInfoPanel,
  568: ShenZhuangRecyclePanel,
  585: ZhuangBeiShenZhuAttrPop,
  589: SmeltPop,
};
