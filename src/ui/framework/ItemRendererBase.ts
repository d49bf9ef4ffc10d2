import { ItemRenderer } from '#platform/controls/ItemRenderer';

/**
 * The base of list rows: `class MailRow extends skinned(ItemRendererBase<Mail>, 'MailRowSkin')`. `toInitUIInfo` runs
 * once, before the first item; `toInitDataBase(item)` for every item that the row gets.
 */
export class ItemRendererBase<T = unknown> extends ItemRenderer<T> {
  #wired = false;

  override get data(): T | null {
    return super.data;
  }

  override set data(data: T | null) {
    this.#wire();
    super.data = data;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#wire();
  }

  #wire(): void {
    if (this.#wired) return;
    this.#wired = true;
    this.toInitUIInfo();
  }

  /** Runs for `null` too, when a row loses its item. */
  protected override dataChanged(): void {
    if (this.data !== null) this.toInitDataBase(this.data);
  }

  override get selected(): boolean {
    return super.selected;
  }

  override set selected(selected: boolean) {
    super.selected = selected;
    this.setSelected(selected);
  }

  /** Wire the controls here. */
  protected toInitUIInfo(): void {}
  /** Draw the item here. */
  protected toInitDataBase(_item: T): void {}
  /** The row was selected or left; runs after new data too. */
  protected setSelected(_on: boolean): void {}
}
