import { NpcActDialog } from './NpcActDialog';
import { NpcCleanRedNameDialog } from './NpcCleanRedNameDialog';
import { NpcDeliverAndWaygetDialog } from './NpcDeliverAndWaygetDialog';
import { NpcDeliverAndWaygetNew } from './NpcDeliverAndWaygetNew';
import { NpcDialog2 } from './NpcDialog2';
import type { NpcDialogBase } from './NpcDialogBase';
import { NpcJewelForgeDialog } from './NpcJewelForgeDialog';
import { NpcMemberDialog } from './NpcMemberDialog';
import { NpcMultiPage } from './NpcMultiPage';
import { NpcStoreDialog } from './NpcStoreDialog';
import { NpcTaskDialog } from './NpcTaskDialog';

/** The dialogs by the kind that the column `dialogType` of an NPC names, one line each. */
export const dialogTable: Readonly<Record<number, new () => NpcDialogBase>> = {
  2: NpcDialog2,
  3: NpcMultiPage,
  4: NpcDeliverAndWaygetDialog,
  5: NpcCleanRedNameDialog,
  // The guild's steward.
  6: NpcDialog2,
  7: NpcStoreDialog,
  9: NpcJewelForgeDialog,
  10: NpcActDialog,
  // Rewards, the zombie hunt, the dragon empire and the lost land.
  12: NpcDialog2,
  13: NpcDialog2,
  14: NpcDialog2,
  15: NpcDialog2,
  16: NpcMemberDialog,
  // Inscriptions.
  17: NpcDialog2,
  24: NpcDeliverAndWaygetNew,
  100: NpcTaskDialog,
};
