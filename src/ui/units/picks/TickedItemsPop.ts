import { type Kind, RecycleKind, recycleRow } from '#data/bag/RecyclingData';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { TickedItemRow } from './TickedItemRow';

const ROW = 43;
const TALLEST = 392;
/** What stands above and below the list. */
const AROUND = 84;

/** The items of a category, to be ticked one by one. It is opened with one of them. */
export class TickedItemsPop extends skinned(PopUpBase<number>, 'TickedItemsPopSkin') {
  /** What they are ticked for. */
  protected readonly kind: Kind = RecycleKind.RECYCLE;

  protected override myCreated(): void {
    this.list.itemRenderer = TickedItemRow;
  }

  /** The boxes of whole categories stay in reach beside it. */
  protected override subjects = () => [gd.bag, gd.recycling];

  protected override draw(): void {
    const row = recycleRow(this.opd.data ?? 0, this.kind);
    const items = row ? gd.recycling.recycleItems(row.type1, this.kind) : [];
    if (items.length === 0) return this.closeUI();
    this.txt_title.text = row?.typename ?? '';
    this.list.show(items.map((itemId) => ({ itemId, kind: this.kind })));
    this.height = Math.min(ROW * items.length, TALLEST) + AROUND;
  }
}

/** Pieces that may be melted into relics. */
export class RelicMaterialsPop extends TickedItemsPop {
  protected override readonly kind = RecycleKind.RELIC;
}

/** Pieces that may be melted into general souls. */
export class SoulMaterialsPop extends TickedItemsPop {
  protected override readonly kind = RecycleKind.SOUL;
}
