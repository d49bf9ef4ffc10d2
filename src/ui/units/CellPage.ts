import { cloneItem, type ItemLike } from '#logic/gear/equipment';
import { GridData } from '#logic/items/GridData';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import type { List } from '#platform/controls/List';
import type { View } from '#platform/ui/View';
import { RealBagEquipRender } from '#ui/framework/cells/RealBagEquipRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { onDrop } from './onDrop';

export interface CellRange {
  first?: number;
  count?: number;
  /** Cells from here on are locked. */
  capacity?: number;
}

/** What a window does with its cells. */
export interface CellUse {
  /** Also on empty and locked cells. */
  tapped(item: GridData, cell: View): void;
  takeIn(drop: DragEventData): void;
}

/**
 * The cells of a bag or warehouse: copies of the items that lie on the page, empty cells and locked ones. `look` says how
 * a copy shows.
 *
 * ```ts
 * private readonly cells = new CellPage(() => ({ from: 2, hidebg: true }));
 * this.cells.showIn(this.itemContainer, this);
 * this.cells.fill(items, { first: 48, capacity: 60 });
 * ```
 */
export class CellPage extends ArrayCollection<GridData> {
  constructor(private readonly look: (item: ItemLike) => Partial<GridData>) {
    super();
  }

  showIn(list: List, use: CellUse): void {
    list.itemRenderer = RealBagEquipRender;
    list.dataProvider = this;
    list.onItemTap(({ item, row }) => use.tapped(item as GridData, row));
    onDrop(list, (drop) => use.takeIn(drop));
  }

  fill(items: Iterable<ItemLike>, { first = 0, count = 48, capacity = Infinity }: CellRange = {}): void {
    const lying = new Map(Array.from(items, (item) => [item.gridIndex, item]));
    this.replaceAll(
      Array.from({ length: count }, (_, i) => {
        const item = lying.get(first + i);
        if (item) return Object.assign(cloneItem(item), this.look(item));
        const free = { isNull: true, selectedHover: true, bagSuo: first + i >= capacity };
        return Object.assign(new GridData(), free);
      }),
    );
  }

  /** How many cells of the page are locked. */
  get locked(): number {
    return this.source.filter(({ bagSuo }) => bagSuo).length;
  }
}
