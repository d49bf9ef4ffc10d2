import type { WindowTable } from '#ui/framework/windowLines';
import { DigButtonCtrl, DigButtonCtrlExt } from './DigButtonCtrl';
import { DuoQiProgressCtrl } from './DuoQiProgressCtrl';
import { H5CbtRewardDialog } from './H5CbtRewardDialog';
import { IceRewardCtrl } from './IceRewardCtrl';
import { ZWayGetDialog2 } from './ZWayGetDialog2';

/** Where treasures are dug up, opened and looked for. */
export const windows: WindowTable = {
  200: { create: DigButtonCtrlExt, layer: 'hudLayer', esc: false },
  205: { create: DigButtonCtrl, layer: 'hudLayer', esc: false },
  352: { create: DuoQiProgressCtrl, layer: 'hudLayer', esc: false },
  450: ZWayGetDialog2,
  648: H5CbtRewardDialog,
  3490: IceRewardCtrl,
};
