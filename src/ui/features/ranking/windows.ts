/*
 * Ties window number 529 to the rankings.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { RankPop } from './RankPop';

export const windows: WindowTable = {
  529: RankPop,
};
