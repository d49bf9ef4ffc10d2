import type { WindowTable } from '#ui/framework/windowLines';
import { TickedItemsPop } from '#ui/units/picks/TickedItemsPop';
import { BagPop } from './BagPop';
import { GiftBagPop } from './GiftBagPop';
import { RecyclePop } from './RecyclePop';
import { RecycleSettingDialog } from './RecycleSettingDialog';
import { StoragePop } from './StoragePop';

/** The bag, the warehouse and what melts gear down. */
export const windows: WindowTable = {
  541: BagPop,
  542: StoragePop,
  559: GiftBagPop,
  670: RecyclePop,
  791: TickedItemsPop,
  792: RecycleSettingDialog,
};
