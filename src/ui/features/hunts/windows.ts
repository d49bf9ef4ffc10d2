import type { WindowTable } from '#ui/framework/windowLines';
import { HuntExchangePop } from './HuntExchangePop';
import { HuntOddsPop } from './HuntOddsPop';
import { HuntRecyclePop } from './HuntRecyclePop';
import { HuntWarehousePop } from './HuntWarehousePop';

/** What belongs to hunts: their warehouse, what it can be exchanged for, their odds. */
export const windows: WindowTable = {
  584: HuntWarehousePop,
  594: HuntExchangePop,
  632: HuntOddsPop,
  789: HuntRecyclePop,
};
