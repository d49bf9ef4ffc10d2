/*
 * Ties window numbers to the classes that show them. An entry is a bare class, or an object where
 * options are needed: 870 names its layer, and both 870 and 872 set `esc` to false.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { JoinZhenYingTips } from './JoinZhenYingTips';
import { UnionCampPop } from './UnionCampPop';
import { XueZhuanJueXinPop } from './XueZhuanJueXinPop';
import { ZhenYingLoading } from './ZhenYingLoading';
import { ZhenYingTaskFinish } from './ZhenYingTaskFinish';
import { ZhenYingTaskPop } from './ZhenYingTaskPop';
import { ZhenYingTips } from './ZhenYingTips';
import { ZhenYingTips2 } from './ZhenYingTips2';

export const windows: WindowTable = {
  723: UnionCampPop,
  731: XueZhuanJueXinPop,
  801: ZhenYingTaskPop,
  862: JoinZhenYingTips,
  869: ZhenYingTips,
  870: { create: ZhenYingTips2, layer: 'hudLayer', esc: false },
  871: ZhenYingTaskFinish,
  872: { create: ZhenYingLoading, esc: false },
};
