import type { WindowTable } from '#ui/framework/windowLines';
import { TianMingPop } from './TianMingPop';
import { SoulMaterialsPop } from '#ui/units/picks/TickedItemsPop';
import { FuxiTaoZhuangSuit } from './FuxiTaoZhuangSuit';
import { JiangHunZhuangBeiPop } from './JiangHunZhuangBeiPop';

/** Souls, spirit roots and arts. */
export const windows: WindowTable = {
  319: TianMingPop,
  510: JiangHunZhuangBeiPop,
  512: JiangHunZhuangBeiPop,
  514: SoulMaterialsPop,
  863: FuxiTaoZhuangSuit,
};
