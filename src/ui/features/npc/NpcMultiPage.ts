/*
 * Shows one page of the story at a time, and redraws text and options together whenever the page
 * number changes.
 */
import { fields } from '#logic/text/joined';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';

/** A longer story: `depiction` holds its pages, joined by "|". */
export class NpcMultiPage extends NpcTextDialog {
  private page = 0;

  protected override text({ depiction }: NpcRow): string {
    return fields(depiction, '|')[this.page] ?? '';
  }

  protected override options({ depiction }: NpcRow): NpcOption[] {
    const turn = (caption: string, by: number): NpcOption => ({
      caption,
      run: () => {
        this.page += by;
        this.refr();
      },
    });
    // With three pages `last` is 2: page 0 offers only onward, page 1 both ways, page 2 only back.
    // The page number thus stays in range.
    const last = fields(depiction, '|').length - 1;
    return [...(this.page < last ? [turn('继续听', 1)] : []), ...(this.page > 0 ? [turn('上一页', -1)] : [])];
  }
}
