import type { WindowTable } from '#ui/framework/windowLines';
import { LianTiPop, ShenMoPop } from './LianTiPop';

/** What the hero's own body is made of. */
export const windows: WindowTable = {
  398: LianTiPop,
  3451: ShenMoPop,
};
