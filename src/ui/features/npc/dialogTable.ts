import type { NpcDialogBase } from './NpcDialogBase';
import { NpcTaskDialog } from './NpcTaskDialog';
import { NpcTextDialog } from './NpcTextDialog';

export type DialogTable = Record<number, (new () => NpcDialogBase) | undefined>;

/** The talks of a player's first steps, by kind. The others come with their features, from `dialogs.ts`. */
export const dialogTable: DialogTable = {
  // Rankings.
  11: NpcTextDialog,
  // The best sword.
  22: NpcTextDialog,
  100: NpcTaskDialog,
};

/** Kinds of talk that are windows, which get the NPC's row and his event of the day. */
export const windowKinds: Readonly<Record<number, number>> = {
  // NpcNewFunction
  101: 3301,
};
