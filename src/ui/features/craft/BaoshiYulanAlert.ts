/*
 * Shows the gems listed in one row of `cm.global`, each as an item cell with its level.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';

/**
 * The key of that row; its value is a joined list of item ids.
 */
const SHOWN = 43011;

/** A gem with its level. */
class GemCell extends skinned(ItemRendererBase<number>, 'GemRowSkin') {
  protected override toInitDataBase(itemId: number): void {
    const gem = cm.xinfacfg[itemId];
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    // The level is written only for rows of type 0; others, and ids without a row, keep an empty
    // label.
    this.txt_level.text = gem && gem.type === 0 ? `${gem.xinfaLevel}阶` : '';
  }
}

/** All gems that there are. */
export class BaoshiYulanAlert extends skinned(PopUpBase, 'BaoshiYulanAlertSkin') {
  protected override myCreated(): void {
    this.list_item.itemRenderer = GemCell;
  }

  protected override draw(): void {
    this.list_item.show(numbers(cm.global[SHOWN]?.value));
  }
}
