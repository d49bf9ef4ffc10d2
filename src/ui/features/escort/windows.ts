import type { WindowTable } from '#ui/framework/windowLines';
import { YaBiao } from './YaBiao';
import { YaBiaoResult } from './YaBiaoResult';

/** Escorts. */
export const windows: WindowTable = {
  548: YaBiao,
  665: { create: YaBiaoResult, esc: false },
};
