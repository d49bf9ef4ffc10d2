import type { WindowTable } from '#ui/framework/windowLines';
import { DialBoxPop } from './DialBoxPop';
import { LuckyBoxPop } from './LuckyBoxPop';
import { RandomBoxPop } from './RandomBoxPop';

/** Boxes of the bag that are opened with a game of luck. */
export const windows: WindowTable = {
  681: DialBoxPop,
  688: LuckyBoxPop,
  798: RandomBoxPop,
};
