import type { WindowTable } from '#ui/framework/windowLines';
import { YuanBaoTianTang1 } from './YuanBaoTianTang';
import { YuanBaoTianTangEnter } from './YuanBaoTianTangEnter';

/** The heaven of ingots that a ticket opens. */
export const windows: WindowTable = {
  209: { create: YuanBaoTianTangEnter, layer: 'hudLayer', esc: false },
  459: YuanBaoTianTang1,
};
