/*
 * Ties 579 to the settings window and 605 to a type's items.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { NewShiquTipsDialog } from './PickupPage';
import { SystemSetPop } from './SystemSetPop';

export const windows: WindowTable = {
  579: SystemSetPop,
  605: NewShiquTipsDialog,
};
