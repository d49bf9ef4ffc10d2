import type { WindowTable } from '#ui/framework/windowLines';
import { H5ShenMiWaBaoDialog } from './DigRewards';
import { H5HuangLingMiJingAlert } from './TreasurePool';

/** What is dug up on the maps of treasure activities. */
export const windows: WindowTable = {
  652: H5HuangLingMiJingAlert,
  740: H5ShenMiWaBaoDialog,
};
