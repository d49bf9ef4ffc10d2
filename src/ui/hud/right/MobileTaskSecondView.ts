/*
 * Draws one chore as its titles and a line of rich text with the count from `chores`. A tap looks
 * up the same entry and runs its action.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { getCol } from '#logic/text/colour';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { chores } from './chores';

const Colour = { LEFT: 28, NONE: 29, HEADING: 31, NAME: 32 } as const;
/** Kinds whose count never turns to the colour of what is used up. */
const CALM = [20, 21];

/** A daily chore of the tracker, with what is left of it today. */
export class MobileTaskSecondView extends skinned(
  ItemRendererBase<RowOf<'taskguide'>>,
  'MobileTaskSecondViewSkin',
) {
  protected override toInitUIInfo(): void {
    onTap(this.bg, () => {
      const run = chores[this.data?.type ?? 0]?.run;
      // The row's link is followed only when the chore has no action of its own, as with type 2.
      if (run) run();
      else follow(this.data?.link);
    });
  }

  protected override toInitDataBase(): void {
    if (!this.data) return;
    const { typename, title, h5Title, name, type } = this.data;
    this.titletext.text = typename ? `[${typename}]` : '';
    this.titletext0.text = title;
    const heading = Html.str(h5Title, getCol(Colour.HEADING));
    const chore = Html.str(name, getCol(Colour.NAME), true);
    this.txt_des.textFlow = Html.toEle(heading + chore + countText(type));
  }
}

function countText(type: number): string {
  const chore = chores[type];
  const left = chore?.left();
  // An unknown count shows nothing, whereas 0 is a real count and is shown.
  if (!chore || chore.silent || left === undefined) return '';
  // With 0 left, type 2 turns to `NONE`, but type 20 stays in `LEFT`.
  const colour = left === 0 && !CALM.includes(type) ? Colour.NONE : Colour.LEFT;
  return Html.str(`  ${left}次`, getCol(colour));
}
