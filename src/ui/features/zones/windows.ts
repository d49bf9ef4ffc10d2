import type { WindowTable } from '#ui/framework/windowLines';
import { BatchUseItemsView } from './BatchUseItemsView';
import { ChuanGongJoinPop, ChuanGongPrivilegePop } from './ChuanGongTaPanel';
import { HongHuangCollectRewardView } from './HongHuangCollectRewardView';
import { HongHuangZhanChangFrame } from './HongHuangZhanChangFrame';
import { HongHuangTeHuiFrame, ShenJiangTeHuiFrame } from './OffersPop';

/** The wild zones and what they sell. */
export const windows: WindowTable = {
  402: HongHuangZhanChangFrame,
  408: HongHuangTeHuiFrame,
  409: ChuanGongPrivilegePop,
  415: ChuanGongJoinPop,
  750: BatchUseItemsView,
  751: HongHuangCollectRewardView,
  3464: ShenJiangTeHuiFrame,
};
