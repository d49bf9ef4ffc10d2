/*
 * Ties window number 567 to the panel shown for it.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { VipKefuPanel } from './VipKefuPanel';

export const windows: WindowTable = {
  567: VipKefuPanel,
};
