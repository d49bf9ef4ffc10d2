import type { Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { writeCount } from './ClaimView';

/** A goal with a free and a paid reward side by side. Title and count are those of the first. */
export class StepRow extends skinned(ItemRenderer<readonly Claim[]>, 'StepRowSkin') {
  protected override dataChanged(): void {
    const [free = null, paid = null] = this.data ?? [];
    this.free.data = free;
    this.paid.data = paid;
    this.paid.visible = !!paid;
    this.txt_title.textFlow = Html.toEle(free?.title);
    writeCount(this.txt_count, free?.now, free?.target);
  }
}
