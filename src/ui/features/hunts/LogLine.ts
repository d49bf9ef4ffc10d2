/*
 * Shows one log string as formatted text, which Html.toEle turns into a text flow.
 */
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';

/** Who has won what. */
export class LogLine extends skinned(ItemRenderer<string>, 'LogLineSkin') {
  protected override dataChanged(): void {
    this.txt_log.textFlow = Html.toEle(this.data);
  }
}
