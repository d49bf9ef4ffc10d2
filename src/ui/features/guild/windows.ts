/*
 * Tells the window framework which class to build for each window number.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { ShaBaKeRedBagInfo } from './ShaBaKeRedBagInfo';
import { UnionAffairPop } from './UnionAffairPop';
import { UnionApplyList } from './UnionApplyList';
import { UnionBaoDiZhuanPan } from './UnionBaoDiZhuanPan';
import { UnionInfoPop } from './UnionInfoPop';
import { UnionPopList } from './UnionPopList';
import { UnionRedSend } from './UnionRedSend';
import { UnionTaskPop } from './UnionTaskPop';

/**
 * 661 and 724 share one class. An entry is a bare class, or an object when it names a layer too,
 * as 844 does.
 */
export const windows: WindowTable = {
  506: UnionInfoPop,
  507: UnionTaskPop,
  642: ShaBaKeRedBagInfo,
  661: UnionAffairPop,
  724: UnionAffairPop,
  844: { create: UnionRedSend, layer: 'tipLayer' },
  3470: UnionPopList,
  3475: UnionApplyList,
  3472: UnionBaoDiZhuanPan,
};
