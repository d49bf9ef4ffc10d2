import { fields, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';
import { destinations, teleport } from './travels';
import { wayGets } from './wayGets';

const PRACTICE_ROOM = 85;
/** Counts of entries, and the flag of a castle. */
const CHANGES = [774, 363, 366];

/** Teleports, ways to get items, and more to read: the captions of `button` go with the texts of `depiction`. */
export class NpcDeliverAndWaygetDialog extends NpcTextDialog {
  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.countData, gd.kuafusbk);
    super.refresh(npc);
  }

  override update(id: number): void {
    if (CHANGES.includes(id)) this.refr();
  }

  protected override text({ button, depiction, deliver }: NpcRow): string {
    if (button.includes('&')) return fields(depiction, '&')[0] ?? '';
    const trains = numbers(deliver).some((id) => cm.duplicate[id]?.duplicateType === PRACTICE_ROOM);
    return trains ? depiction.replace('{0}', `${gd.countData.getLianGongFangLeftCount()}次`) : depiction;
  }

  protected override options(npc: NpcRow): NpcOption[] {
    const texts = fields(npc.depiction, '&');
    const more = fields(npc.button, '&').map((caption, i) => ({
      caption,
      run: () => this.turnTo(texts[i] ?? ''),
    }));
    return [
      ...destinations(npc).map((row) => teleport(npc, row)),
      ...wayGets(npc),
      // The first caption stands for the page itself.
      ...more.slice(1),
    ];
  }
}
