import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

/** A setting that is on or off, with its tick. */
export class SetSelectItem extends skinned(
  ItemRendererBase<{ id: number; str: string }>,
  'SetSelectItemSkin',
) {
  protected override toInitDataBase(): void {
    if (!this.data) return;
    const { id, str } = this.data;
    this.img_check.source = gd.player.settingDic[id]?.state ? 'hide_select' : 'hide_unselect';
    this.txt.text = str;
  }
}
