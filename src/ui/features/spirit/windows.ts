import type { WindowTable } from '#ui/framework/windowLines';
import { SoulMaterialsPop } from '#ui/units/picks/TickedItemsPop';
import { FuxiTaoZhuangSuit } from './FuxiTaoZhuangSuit';
import { JiangHunZhuangBeiPop } from './JiangHunZhuangBeiPop';

/** Souls, spirit roots and arts. */
export const windows: WindowTable = {
  510: JiangHunZhuangBeiPop,
  512: JiangHunZhuangBeiPop,
  514: SoulMaterialsPop,
  863: FuxiTaoZhuangSuit,
};
