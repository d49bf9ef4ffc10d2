import type { WindowTable } from '#ui/framework/windowLines';
import { MatchingPop } from './MatchingPop';
import { MatchingResultPop } from './MatchingResultPop';

/** The game of matching tiles. */
export const windows: WindowTable = {
  996: MatchingPop,
  997: MatchingResultPop,
};
