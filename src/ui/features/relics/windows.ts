import type { WindowTable } from '#ui/framework/windowLines';
import { ShengQiPop } from './ShengQiPop';
import { ShengQiSuit } from './ShengQiSuit';

/** Relics and what makes them stronger. */
export const windows: WindowTable = {
  245: ShengQiPop,
  355: ShengQiSuit,
};
