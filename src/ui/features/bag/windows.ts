import type { WindowTable } from '#ui/framework/windowLines';
import { BagPop } from './BagPop';
import { RecyclePop } from './RecyclePop';
import { RecycleSettingDialog } from './RecycleSettingDialog';
import { RecycleTipsDialog } from './RecycleTipsDialog';
import { StoragePop } from './StoragePop';

/** The bag, the warehouse and what melts gear down. */
export const windows: WindowTable = {
  541: BagPop,
  542: StoragePop,
  670: RecyclePop,
  791: RecycleTipsDialog,
  792: RecycleSettingDialog,
};
