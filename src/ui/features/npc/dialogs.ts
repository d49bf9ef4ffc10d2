import type { DialogTable } from './dialogTable';
import { NpcActDialog } from './NpcActDialog';
import { NpcCallBossDialog } from './NpcCallBossDialog';
import { NpcCleanRedNameDialog } from './NpcCleanRedNameDialog';
import { NpcCommonDialog } from './NpcCommonDialog';
import { NpcDeliverAndWaygetDialog } from './NpcDeliverAndWaygetDialog';
import { NpcDeliverAndWaygetNew } from './NpcDeliverAndWaygetNew';
import { NpcDialog2 } from './NpcDialog2';
import { NpcDuplicateBossDialog } from './NpcDuplicateBossDialog';
import { NpcDuplicateDialog1 } from './NpcDuplicateDialog1';
import { NpcJewelForgeDialog } from './NpcJewelForgeDialog';
import { NpcKuafuYishi } from './NpcKuafuYishi';
import { NpcMemberDialog } from './NpcMemberDialog';
import { NpcMultiPage } from './NpcMultiPage';
import { NpcStoreDialog } from './NpcStoreDialog';
import { NpcTombDialog } from './NpcTombDialog';
import { NpcTrainRoomDialog } from './NpcTrainRoomDialog';

/** The dialogs that come with the features, by the kind that the column `dialogType` of an NPC names, one line each. */
export const dialogs: DialogTable = {
  1: NpcDuplicateDialog1,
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
  18: NpcCommonDialog,
  19: NpcTrainRoomDialog,
  20: NpcCallBossDialog,
  21: NpcCommonDialog,
  23: NpcKuafuYishi,
  24: NpcDeliverAndWaygetNew,
  26: NpcDuplicateBossDialog,
  102: NpcTombDialog,
};
