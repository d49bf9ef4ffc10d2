import type { WindowTable } from '#ui/framework/windowLines';
import { MatchingPop } from './MatchingPop';
import { MatchingResultPop } from './MatchingResultPop';

/** The game of matching tiles. */
export const windows: WindowTable = {
  996: { create: MatchingPop, esc: false },
  997: { create: MatchingResultPop, esc: false },
};
