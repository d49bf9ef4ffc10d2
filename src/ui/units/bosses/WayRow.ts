import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { perform } from '../common/Act';
import type { Way } from './Boss';

/** A way to a boss: green when it is open to the hero. A tap goes there, or says what is missing. */
export class WayRow extends skinned(ItemRenderer<Way>, 'WayRowSkin') {
  private readonly note = new ScrollerLabel(this.txt_note, this.frame);
  private shownNote = '';

  constructor() {
    super();
    this.cursor = 'pointer';
    onTap(this, () => this.data && perform(this.data));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { caption, note = '', living = '', isOpen } = this.data;
    this.txt_name.text = caption;
    this.txt_living.text = living;
    if (note !== this.shownNote) this.note.text = note;
    this.shownNote = note;
    for (const label of [this.txt_name, this.txt_living, this.txt_note]) {
      label.textStyle = isOpen ? 'good' : 'bad';
    }
  }
}
