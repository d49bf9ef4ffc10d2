/*
 * Opens an NPC dialog from a row made up for a test, and answers it by caption. The dialog that
 * talk returns is the one the manager holds as current; captions and choose both read its option
 * rows, so they need that dialog first.
 */
import { NpcDialogManager } from '#ui/features/npc/NpcDialogManager';
import type { NpcTextDialog } from '#ui/features/npc/NpcTextDialog';
import type { OptionRow } from '#ui/features/npc/OptionRow';
import type { Game } from './game';

const columns = ['depiction', 'deliver', 'wayGet', 'button', 'param', 'daily', 'duplicateId'] as const;
const blank = Object.fromEntries(columns.map((column) => [column, '']));

/** Lets an NPC talk: `talk<NpcMultiPage>(game, 3, { depiction: '一|二' })`. */
export function talk<D extends NpcTextDialog>(game: Game, kind: number, npc: object, dataEx?: object): D {
  // Later spreads win: an npc of { name: '甲' } replaces the name, while id stays 5 and unnamed
  // columns stay empty strings.
  const row = { id: 5, name: '阿盾', title: '守卫', ...blank, ...npc };
  NpcDialogManager.Instance.showTips(kind, row as never, null, dataEx as never);
  game.stage.settle();
  return NpcDialogManager.Instance._curTip as D;
}

const rows = ({ list_option }: NpcTextDialog) => list_option.children as OptionRow[];

/** What can be answered. */
export const captions = (dialog: NpcTextDialog): string[] => rows(dialog).map(({ data }) => data!.caption);

/** Taps an answer. */
export function choose(game: Game, dialog: NpcTextDialog, caption: string): void {
  const row = rows(dialog).find(({ data }) => data?.caption === caption);
  if (!row) throw new Error(`nobody offers "${caption}" here, but ${captions(dialog).join(', ')}`);
  game.tap(row);
}
