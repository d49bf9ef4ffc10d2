import type { Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';

/** A goal with a free and a paid reward side by side. Title and count are those of the first. */
export class StepRow extends skinned(ItemRenderer<readonly Claim[]>, 'StepRowSkin') {
  protected override dataChanged(): void {
    const [free = null, paid = null] = this.data ?? [];
    this.free.data = free;
    this.paid.data = paid;
    this.paid.visible = !!paid;
    const { title = '', now = 0, target } = free ?? {};
    const colour = target !== undefined && now >= target ? Html.New101 : Html.New106;
    const count =
      target === undefined ? '' : Html.str(`${Html.numToWan(now)}/${Html.numToWan(target)}`, colour);
    this.txt_title.textFlow = Html.toEle(title);
    this.txt_count.textFlow = Html.toEle(count);
  }
}
