/*
 * Ties window number 456 to the popup for choosing a rune.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { RuneEquipReplace } from './RuneEquipReplace';

export const windows: WindowTable = {
  456: RuneEquipReplace,
};
