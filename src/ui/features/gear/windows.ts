import type { WindowTable } from '#ui/framework/windowLines';
import { EquipFuHunPop, EquipSplitPop, HunDunPop, ShenShiPop } from './insetPages';
import { SmeltPop } from './SmeltPop';
import { TouBaoPop } from './TouBaoPop';

/** What is done to pieces of gear. */
export const windows: WindowTable = {
  392: HunDunPop,
  3431: EquipFuHunPop,
  3432: EquipSplitPop,
  3433: TouBaoPop,
  3452: ShenShiPop,
  589: SmeltPop,
};
