import { cloneItem, type ItemLike } from '#logic/equipment';
import { GridData } from '#logic/grid/GridData';
import { ArrayCollection } from '#platform/controls/ArrayCollection';

/** The cells of a page. */
export interface CellRange {
  first?: number;
  count?: number;
  /** Cells from here on are locked. */
  capacity?: number;
}

/**
 * What a grid of a bag or warehouse shows: copies of the items that lie on its page, empty cells and locked ones. It is
 * the list's `dataProvider`; `look` says how a copy shows.
 */
export class CellPage extends ArrayCollection<GridData> {
  constructor(private readonly look: (item: ItemLike) => Partial<GridData>) {
    super();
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
