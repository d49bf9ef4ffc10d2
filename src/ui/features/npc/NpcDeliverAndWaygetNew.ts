import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';
import { depart, destinations, owed } from './travels';
import { wayGets } from './wayGets';

/** A second tap would ask for the same way twice. */
const REST = 2000;

/** Teleports and ways to get items. The talk goes on after a tap. */
export class NpcDeliverAndWaygetNew extends NpcTextDialog {
  protected override options(npc: NpcRow): NpcOption[] {
    const ways = destinations(npc).map((row): NpcOption => {
      const { showName: caption, showText: hint } = row;
      if (!checkCondition(row.condition)) {
        const reason = hint || getDiscontentCondition(row.condition);
        return { caption, hint: reason, isOpen: false, run: () => ncm.err(reason) };
      }
      const fare = owed(row);
      return { caption, hint: hint || fare, isOpen: !fare, rest: REST, run: () => depart(npc, row.id) };
    });
    return [...ways, ...wayGets(npc)];
  }
}
