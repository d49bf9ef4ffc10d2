import type { WindowTable } from '#ui/framework/windowLines';
import { MainTaskPop } from './MainTaskPop';

/** The quest book. */
export const windows: WindowTable = {
  301: MainTaskPop,
};
