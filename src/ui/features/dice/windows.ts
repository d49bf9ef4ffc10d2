import type { WindowTable } from '#ui/framework/windowLines';
import { CangJinGePop } from './CangJinGePanel';
import { QianghuashiCanshenye, QianghuashiCanshenyeResultPop } from './QianghuashiCanshenye';

/** What can be tried once a day: the dice of the god of wealth, and the halls of the library. */
export const windows: WindowTable = {
  412: QianghuashiCanshenye,
  413: QianghuashiCanshenyeResultPop,
  3591: CangJinGePop,
};
