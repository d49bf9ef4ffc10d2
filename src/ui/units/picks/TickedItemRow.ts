/*
 * Draws one item with its tick and what it would yield, for the kind of use given in its record.
 * The tick itself isn't in the record: it is read from gd.recycling at each draw and written back
 * there on a change.
 */
import { ItemColumn } from '#config/rows/item';
import { type Kind, RecycleKind } from '#data/bag/RecyclingData';
import { nameOf } from '#logic/items';
import { itemCounts } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

export interface TickedItem {
  itemId: number;
  kind: Kind;
}

/** An item that can be ticked for recycling, with what it gives. */
export class TickedItemRow extends skinned(ItemRendererBase<TickedItem>, 'TickedItemRowSkin') {
  protected override toInitUIInfo(): void {
    // Without a record there is no item to tick, so the change is dropped.
    this.cb_tick.onChange((on) => this.data && gd.recycling.tickItem(this.data.itemId, on, this.data.kind));
  }

  protected override toInitDataBase({ itemId, kind }: TickedItem): void {
    const row = cm.item[itemId];
    this.cb_tick.label = nameOf(itemId) + (row?.[ItemColumn.twin] ? '(绑定)' : '');
    this.cb_tick.selected = gd.recycling.isTicked(itemId, kind);
    this.txt_yield.text = yieldOf(itemId, kind);
  }
}

/** What is melted gives experience, and nothing of what recycling brings. */
function yieldOf(itemId: number, kind: Kind): string {
  const row = cm.item[itemId];
  // An item without a row or a value in this column reads '经验+0'.
  if (kind === RecycleKind.RELIC) return `经验+${row?.[ItemColumn.relicExperience] ?? 0}`;
  if (kind === RecycleKind.SOUL) return `经验+${row?.[ItemColumn.soulExperience] ?? 0}`;
  return itemCounts(row?.[ItemColumn.recycle])
    .filter((gain) => cm.item[gain.itemId])
    .map((gain) => `${nameOf(gain.itemId)}*${gain.count}`)
    .join('  ');
}
