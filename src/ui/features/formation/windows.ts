import type { WindowTable } from '#ui/framework/windowLines';
import { ZhenFaPop } from './ZhenFaPop';
import { ZhenHunRewardPanel } from './ZhenHunRewardPanel';

/** Formations, footprints and what grows with them. */
export const windows: WindowTable = {
  241: ZhenFaPop,
  248: ZhenHunRewardPanel,
};
