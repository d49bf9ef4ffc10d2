import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';

/** What lies in a socket, or what belongs there. */
export interface Socketed {
  item?: GridData | undefined;
  hint?: string;
  /** The picture of an empty one. */
  empty?: string;
}

/** A place in the light of the forge: a piece, a thing for it, or what comes out. */
export class GearSocket extends skinned(ItemRenderer<Socketed>, 'GearSocketSkin') {
  protected override dataChanged(): void {
    const { item, hint = '', empty = '' } = this.data ?? {};
    this.img_empty.source = item ? '' : empty;
    this.item.data = item ? Object.assign(cloneItem(item), { isLongPressShowTip: true }) : null;
    this.txt_name.text = item ? nameOf(item.itemId) : hint;
    this.txt_name.alpha = item ? 1 : 0.85;
    this.light.visible = !!item;
  }
}
