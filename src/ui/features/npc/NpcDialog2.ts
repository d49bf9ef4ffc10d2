import { entries, fields } from '#logic/text/joined';
import { ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { entryHint, windowBarrier } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';
import { describe, make, recipes } from './recipes';
import { depart, missingFor } from './travels';

type Act = (dialog: NpcDialog2, npc: NpcRow, ...about: string[]) => void;

/** What the options do, by their kind. */
const acts: Readonly<Record<string, Act>> = {
  // A window, its page and what that opens with.
  1(dialog, _npc, window, page = '0', ...about) {
    dialog.endTalk();
    uim.show(Number(window), new UIData(null, ...[page, ...about].map(Number)));
  },
  // A destination. Who isn't let in today hears why, and goes on with the talk.
  2(dialog, npc, deliverId) {
    const isLetIn = entryHint(Number(deliverId)).isOpen !== false;
    if (depart(npc, Number(deliverId)) && isLetIn) dialog.endTalk();
  },
  // A recipe, the words of the way back and those of the work.
  3(dialog, npc, id, back, work = '') {
    const recipe = recipes().find((row) => row.id === Number(id));
    if (recipe) dialog.turnTo(describe(recipe), [{ caption: work, run: () => make(recipe) }], back);
    else ncm.err(`npc表里id${npc.id}配的合成id${id}在compound表里没有`);
  },
  // Something to read.
  4: (dialog, _npc, text = '') => dialog.turnTo(text),
};

type Look = Pick<NpcOption, 'hint' | 'isOpen'>;

/** What is told beside an option, by its kind: what the player lacks for it, or how often he may still go there. */
const looks: Readonly<Record<string, (npc: NpcRow, ...about: string[]) => Look>> = {
  1: (_npc, window, page) => lacking(windowBarrier(Number(window), Number(page ?? 0))),
  2(npc, deliverId) {
    const missing = missingFor(npc, Number(deliverId));
    return missing ? lacking(missing) : entryHint(Number(deliverId));
  },
};

/**
 * The general dialog. Its options stand in `deliver`, joined by "|": a kind and, after "&", the caption with what the
 * kind takes, joined by "#".
 */
export class NpcDialog2 extends NpcTextDialog {
  protected override options(npc: NpcRow): NpcOption[] {
    return entries(npc.deliver, '|').flatMap((option) => {
      const [kind = '', rest] = fields(option, '&');
      const [caption = '', ...about] = fields(rest);
      const act = acts[kind];
      if (!act) return [];
      return { caption, ...looks[kind]?.(npc, ...about), run: () => act(this, npc, ...about) };
    });
  }
}
