import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';
import { depart, destinations } from './travels';
import { wayGets } from './wayGets';

/** A second tap would ask for the same way twice. */
const REST = 2000;

/** Teleports and ways to get items. The talk goes on after a tap. */
export class NpcDeliverAndWaygetNew extends NpcTextDialog {
  protected override options(npc: NpcRow): NpcOption[] {
    const ways = destinations(npc).map((row): NpcOption => {
      const isOpen = checkCondition(row.condition);
      const { showName: caption, showText: hint } = row;
      if (isOpen) return { caption, hint, rest: REST, run: () => depart(npc, row.id) };
      const reason = hint || getDiscontentCondition(row.condition);
      return { caption, hint: reason, isOpen, run: () => ncm.err(reason) };
    });
    return [...ways, ...wayGets(npc)];
  }
}
