import type { WindowTable } from '#ui/framework/windowLines';
import { RelicMaterialsPop } from '#ui/units/picks/TickedItemsPop';
import { MingWenRecyclePop } from './MingWenRecyclePop';
import { ShengQiPop } from './ShengQiPop';
import { ShengQiSuit } from './ShengQiSuit';

/** Relics and what makes them stronger. */
export const windows: WindowTable = {
  245: ShengQiPop,
  355: ShengQiSuit,
  667: MingWenRecyclePop,
  849: RelicMaterialsPop,
};
