import type { WindowTable } from '#ui/framework/windowLines';
import { GmNetPop } from './GmNetPop';
import { GmNpcPop } from './GmNpcPop';
import { GmPop } from './GmPop';

/** The tools of those who test the game. */
export const windows: WindowTable = {
  901: GmPop,
  903: GmNpcPop,
  3401: GmNetPop,
};
