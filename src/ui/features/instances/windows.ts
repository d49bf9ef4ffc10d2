import type { WindowTable } from '#ui/framework/windowLines';
import { NestResultPop } from './NestResultPop';
import { QilinResultPop } from './QilinResultPop';
import { ResultLiangongPop } from './ResultLiangongPop';

/** How instances end. */
export const windows: WindowTable = {
  306: { create: QilinResultPop, esc: false },
  307: ResultLiangongPop,
  790: { create: NestResultPop, esc: false },
};
