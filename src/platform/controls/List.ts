import type { FederatedPointerEvent, PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import type { Layout } from '#platform/ui/layout/Layout';
import { onTap, TAP_ROOM } from '#platform/ui/touch';
import type { CollectionChange } from './ArrayCollection';
import { DataGroup } from './DataGroup';
import type { ItemRenderer } from './ItemRenderer';
import { Scroller } from './Scroller';

export interface ItemTap<T> {
  item: T;
  itemIndex: number;
  row: ItemRenderer<T>;
  event: FederatedPointerEvent;
}

/** Rows of which one can be selected by a tap. Selecting by code raises no event. */
export class List<T = unknown> extends DataGroup<T> {
  private index = -1;
  private pressedAt: PointData = { x: 0, y: 0 };

  constructor(layout?: Layout) {
    super(layout);
    const press = (event: Event): void => {
      this.pressedAt = (event as unknown as FederatedPointerEvent).global.clone();
    };
    this.addEventListener('pointerdown', press, { capture: true });
    onTap(this, (event) => this.tapped(event));
  }

  /** -1 for none. */
  get selectedIndex(): number {
    return this.index;
  }

  set selectedIndex(index: number) {
    if (index === this.index) return;
    const before = this.existingRow(this.index);
    this.index = index;
    if (before) before.selected = false;
    const row = this.existingRow(index);
    if (row) row.selected = true;
  }

  get selectedItem(): T | undefined {
    return this.dataProvider?.getItemAt(this.index);
  }

  set selectedItem(item: T | null | undefined) {
    this.selectedIndex = (item && this.dataProvider?.getItemIndex(item)) ?? -1;
  }

  /** In a scroller: brings a row into sight, the selected one if none is named. The rows are taken for equally large. */
  reveal(index = this.index): void {
    let view = this.parent;
    while (view && !(view instanceof Scroller)) view = view.parent;
    const scroller = view;
    if (!scroller || index < 0) return;
    const along = (from: number, room: number, size: number): number => {
      const row = size / (this.dataProvider?.length || 1);
      return Math.max((index + 1) * row - room, Math.min(from, index * row));
    };
    const scroll = (): void => {
      const { scrollH, scrollV, width, height } = scroller;
      if (scroller.scrolls('H')) scroller.scrollTo({ h: along(scrollH, width, this.width) });
      else scroller.scrollTo({ v: along(scrollV, height, this.height) });
    };
    // The rows have their places with the next frame.
    clock.after(1, scroll, this);
  }

  /** Every tap on a row, also on the selected one. Returns the way to stop listening. */
  onItemTap(handler: (tap: ItemTap<T>) => void): () => void {
    this.on('itemtap', handler);
    return () => void this.off('itemtap', handler);
  }

  /** The player selected another row. */
  onChange(handler: (tap: ItemTap<T>) => void): () => void {
    this.on('change', handler);
    return () => void this.off('change', handler);
  }

  /** Many merely show their rows. */
  override get hearsTaps(): boolean {
    return this.listenerCount('itemtap') + this.listenerCount('change') > 0;
  }

  protected override fillRow(row: ItemRenderer<T>, item: T): void {
    super.fillRow(row, item);
    row.selected = row.itemIndex === this.index;
  }

  protected override itemsChanged(change: CollectionChange): void {
    if (change.kind === 'reset') this.selectedIndex = -1;
    else if (change.kind === 'add' && change.index <= this.index) this.index++;
    else if (change.kind === 'remove' && change.index === this.index) this.selectedIndex = -1;
    else if (change.kind === 'remove' && change.index < this.index) this.index--;
    super.itemsChanged(change);
  }

  private tapped(event: FederatedPointerEvent): void {
    const row = this.rowAt(event.global);
    const item = row && this.dataProvider?.getItemAt(row.itemIndex);
    if (!row || item === undefined || this.isSwipe(event, row)) return;
    const tap: ItemTap<T> = { item, itemIndex: row.itemIndex, row, event };
    const changed = row.itemIndex !== this.index;
    this.selectedIndex = row.itemIndex;
    this.emit('itemtap', tap);
    if (changed) this.emit('change', tap);
  }

  /** Over a list without room to scroll a swipe ends on another row. */
  private isSwipe({ global }: FederatedPointerEvent, row: ItemRenderer<T>): boolean {
    const { x, y } = this.pressedAt;
    return Math.hypot(global.x - x, global.y - y) >= TAP_ROOM && this.rowAt(this.pressedAt) !== row;
  }
}
