/*
 * Ties one row to the shared bag data: a tick goes straight to gd.bag.tickCategory, and the box
 * takes its state from the row's data when that is bound.
 */
import type { RecycleCategory } from '#data/bag/RecycleTicks';
import { AudioManager } from '#platform/services/AudioManager';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIData } from '#ui/framework/UIData';

const ITEMS = 791;
export const TICK_SOUND = 100;

/** A category of the recycle windows: its box ticks all of it, its arrow leads to the single items. */
export class RecycleBtnRender extends skinned(ItemRendererBase<RecycleCategory>, 'RecycleBtnSkin') {
  protected override toInitUIInfo(): void {
    this.cb_tick.onChange((on) => this.tick(on));
    onTap(this.btn_items, () => this.openItems());
  }

  protected override toInitDataBase({ name, ticked }: RecycleCategory): void {
    this.cb_tick.label = name;
    // The state comes from the data, so a row that is bound anew shows the tick of its new
    // category.
    this.cb_tick.selected = ticked;
  }

  private tick(on: boolean): void {
    AudioManager.Instance.playSound(TICK_SOUND);
    if (this.data) gd.bag.tickCategory(this.data.id, on);
  }

  private openItems(): void {
    // Hidden first, so that a list already open for another category is opened afresh with this
    // row's item. Without data it stays closed.
    uim.hide(ITEMS);
    if (this.data) uim.show(ITEMS, new UIData(this.data.itemId));
  }
}
