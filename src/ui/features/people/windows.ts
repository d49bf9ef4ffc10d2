/*
 * Maps numeric window ids to popup classes, so a changed key changes the id a class is registered
 * under.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { FriendPop } from './FriendPop';
import { FriendPop_ss } from './FriendPop_ss';
import { TeamApplyDialog } from './TeamApplyDialog';
import { TeamInvitePop } from './TeamInvitePop';

export const windows: WindowTable = {
  526: FriendPop,
  655: TeamApplyDialog,
  657: TeamInvitePop,
  659: FriendPop_ss,
};
