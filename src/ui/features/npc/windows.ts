import type { WindowTable } from '#ui/framework/windowLines';
import { NpcDeliver } from './NpcDeliver';
import { NpcNewFunction } from './NpcNewFunction';
import { NpcPropAccessDialog } from './NpcPropAccessDialog';

/** What NPCs open besides their talks. */
export const windows: WindowTable = {
  819: NpcPropAccessDialog,
  3104: NpcDeliver,
  3301: { create: NpcNewFunction, esc: true },
};
