import type { WindowTable } from '#ui/framework/windowLines';
import { BaoshiPop } from './BaoshiPop';
import { BaoshiYulanAlert } from './BaoshiYulanAlert';
import { BatchItemCompoundAlert } from './BatchItemCompoundAlert';
import { CompoundResultPop } from './CompoundResultPop';
import { HechengPop } from './HechengPop';
import { ShenQiPop } from './ShenQiPop';
import { StrangeFirePop } from './StrangeFirePop';
import { XinfaUpAlert } from './XinfaUpAlert';
import { ExclusiveMadePop, ZhuanshuUpPop } from './ZhuanshuUpPop';

/** What is made of other things. */
export const windows: WindowTable = {
  291: BaoshiPop,
  292: BaoshiYulanAlert,
  348: XinfaUpAlert,
  386: ShenQiPop,
  518: HechengPop,
  634: BatchItemCompoundAlert,
  743: CompoundResultPop,
  1301: ExclusiveMadePop,
  3434: StrangeFirePop,
  3572: ZhuanshuUpPop,
};
