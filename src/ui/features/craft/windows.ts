import type { WindowTable } from '#ui/framework/windowLines';
import { CompoundResultPop } from './CompoundResultPop';
import { HechengPop } from './HechengPop';

/** What is made of other things. */
export const windows: WindowTable = {
  518: HechengPop,
  743: CompoundResultPop,
};
