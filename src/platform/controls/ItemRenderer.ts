import { Group } from '#platform/ui/Group';

/** A row of a list: shows one item. Rows are recycled, so everything shown must follow from `data`. */
export class ItemRenderer<T = unknown> extends Group {
  skinName?: string;
  /** The item's place in its list. */
  itemIndex = -1;
  private item: T | null = null;
  private chosen = false;

  get data(): T | null {
    return this.item;
  }

  set data(item: T | null) {
    this.item = item;
    this.dataChanged();
  }

  get selected(): boolean {
    return this.chosen;
  }

  set selected(selected: boolean) {
    this.chosen = selected;
  }

  /** The row got an item, or its item changed. */
  protected dataChanged(): void {}
}
