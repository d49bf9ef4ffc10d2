/*
 * Draws one row of a settings list: the row's data brings id and text, while the state is looked
 * up by id at drawing time.
 */
import { setting } from '#logic/settings';
import { skinned } from '#platform/ui/skin/skinned';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

/** A setting that is on or off, with its tick. */
export class SetSelectItem extends skinned(
  ItemRendererBase<{ id: number; str: string }>,
  'SetSelectItemSkin',
) {
  protected override toInitDataBase(): void {
    // Without data the row keeps what it showed last.
    if (!this.data) return;
    const { id, str } = this.data;
    this.img_check.source = setting(id).state ? 'hide_select' : 'hide_unselect';
    this.txt.text = str;
  }
}
