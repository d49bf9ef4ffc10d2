import type { WindowTable } from '#ui/framework/windowLines';
import { ShenBingBiStorePop, StoreCailiaoPop, StoreReinPop } from './ShopPop';
import { StorePop } from './StorePop';

/** The mall and the other shops. */
export const windows: WindowTable = {
  520: StorePop,
  3421: StoreReinPop,
  3422: StoreCailiaoPop,
  3423: ShenBingBiStorePop,
};
