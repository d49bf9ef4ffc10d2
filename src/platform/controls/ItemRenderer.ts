import { Component } from '#platform/ui/Component';

/**
 * A row of a list: shows one item. Rows are recycled, so everything that a row shows must follow from `data`. Its skin
 * may have the state "selected".
 */
export class ItemRenderer<T = unknown> extends Component {
  /** The item's place in its list. */
  itemIndex = -1;
  #data: T | null = null;
  #selected = false;

  get data(): T | null {
    return this.#data;
  }

  /** Also when the same item is set again: its fields may have changed. */
  set data(data: T | null) {
    this.#data = data;
    this.dataChanged();
  }

  get selected(): boolean {
    return this.#selected;
  }

  set selected(selected: boolean) {
    this.#selected = selected;
    this.currentState = selected ? 'selected' : 'up';
  }

  /** The row got an item, or its item changed. */
  protected dataChanged(): void {}
}
