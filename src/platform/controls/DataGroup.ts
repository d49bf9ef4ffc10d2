import type { PointData, Rectangle } from 'pixi.js';
import { Group } from '#platform/ui/Group';
import type { Layout } from '#platform/ui/layout/Layout';
import { ColumnLayout } from '#platform/ui/layout/LinearLayout';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import type { View } from '#platform/ui/View';
import { ArrayCollection, type CollectionChange } from './ArrayCollection';
import { ItemRenderer } from './ItemRenderer';
import { Lines } from './Lines';
import type { Viewport } from './Scroller';

/**
 * Shows a collection, one row an item. In a scroller only the rows in view exist: a row that leaves takes the data of
 * one that comes. A layout that needs all its children (a ring) gets them all.
 */
export class DataGroup<T = unknown> extends Group implements Viewport {
  private provider: ArrayCollection<T> | null = null;
  private stopListening: (() => void) | undefined;
  private rowClass: new () => ItemRenderer<T> = ItemRenderer;
  private rowSkin: string | undefined;
  /** By index; holes where no row is needed. */
  private rows: (ItemRenderer<T> | undefined)[] = [];
  private spare: ItemRenderer<T>[] = [];
  private readonly stale = new Set<ItemRenderer<T>>();
  private lines: Lines | undefined;
  private area: Rectangle | undefined;
  private filling = false;
  /** The layout is due anyway. */
  private pending = true;

  constructor(layout: Layout = new ColumnLayout()) {
    super(layout);
    this.own(() => this.forgetRows());
  }

  get dataProvider(): ArrayCollection<T> | null {
    return this.provider;
  }

  set dataProvider(provider: ArrayCollection<T> | T[] | null) {
    const collection = Array.isArray(provider) ? new ArrayCollection(provider) : provider;
    if (collection === this.provider) return;
    this.stopListening?.();
    this.provider = collection;
    this.stopListening = collection?.onChange((change) => this.itemsChanged(change));
    this.itemsChanged({ kind: 'reset' });
  }

  /** Shows other items: rows, scroll and selection stay where they are. */
  show(items: readonly T[]): void {
    if (this.provider) this.provider.replaceAll(items);
    else this.dataProvider = [...items];
  }

  /** The class of the rows. */
  get itemRenderer(): new () => ItemRenderer<T> {
    return this.rowClass;
  }

  set itemRenderer(rowClass: new () => ItemRenderer<T>) {
    if (rowClass === this.rowClass) return;
    this.rowClass = rowClass;
    this.forgetRows();
  }

  /** The skin of the rows, when their class sets none. */
  get itemRendererSkinName(): string | undefined {
    return this.rowSkin;
  }

  set itemRendererSkinName(name: string | undefined) {
    if (name === this.rowSkin) return;
    this.rowSkin = name;
    this.forgetRows();
  }

  override get layout(): Layout {
    return super.layout;
  }

  override set layout(layout: Layout) {
    super.layout = layout;
    this.lines = this.area && Lines.of(layout);
  }

  /** The row of an item, when it is in view. */
  rowOf(index: number): ItemRenderer<T> | undefined {
    this.settle();
    return this.existingRow(index);
  }

  protected existingRow(index: number): ItemRenderer<T> | undefined {
    return this.rows[index];
  }

  /** The row under a point of the stage. */
  rowAt(point: PointData): ItemRenderer<T> | undefined {
    this.settle();
    return this.rows.find((row) => {
      if (!row?.visible) return false;
      const { x, y } = row.toLocal(point);
      return x >= 0 && y >= 0 && x < row.width && y < row.height;
    });
  }

  showArea(area: Rectangle): void {
    const first = !this.area;
    this.area = area;
    if (first) {
      this.lines = Lines.of(this.layout);
      this.invalidate();
    } else if (this.lines && !this.pending) {
      this.fill(this.lines, area);
    }
  }

  /** The rows that stand, in the order of their items. */
  protected override laidOut(): View[] {
    return this.rows.filter((row) => row !== undefined);
  }

  protected override naturalWidth(): number {
    this.makeRows();
    const { lines } = this;
    // Cells without a number of columns take the width they get.
    if (lines && this.layout instanceof TileLayout && !this.layout.columns) return lines.typical.width;
    return lines && !lines.vertical ? lines.length(this.length) : super.naturalWidth();
  }

  protected override heightFor(width: number): number {
    this.makeRows();
    const { lines } = this;
    if (!lines?.vertical) return super.heightFor(width);
    return lines.length(Math.ceil(this.length / lines.perLine(width)));
  }

  protected override arrange(width: number, height: number): void {
    this.pending = false;
    this.makeRows();
    if (this.lines && this.area) this.fill(this.lines, this.area, width, height);
    else super.arrange(width, height);
  }

  /** While rows are made and filled they report changes that are about to be dealt with. */
  override invalidate(): void {
    if (this.filling || this.disposed) return;
    this.pending = true;
    super.invalidate();
  }

  private get length(): number {
    return this.provider?.length ?? 0;
  }

  /** All rows, or in a scroller one to measure by. */
  private makeRows(): void {
    this.filling = true;
    const { lines, length } = this;
    if (!lines) {
      for (let i = 0; i < length; i++) {
        const row = this.row(i);
        if (this.children[i] !== row) this.setChildIndex(row, i);
      }
    } else if (length > 0 && !this.rows.some(Boolean)) this.row(0);
    if (lines && length > 0) this.measure(lines);
    this.filling = false;
  }

  /** Cells are as large as the largest; for lines the first rows stand for those never seen. */
  private measure(lines: Lines): void {
    const tile = this.layout instanceof TileLayout ? this.layout : undefined;
    if (!tile && lines.typical.width > 0 && lines.typical.height > 0) return;
    const cells = tile ?? new TileLayout();
    const rows = this.laidOut();
    lines.typical = { width: cells.cellWidth(rows), height: cells.cellHeight(rows) };
  }

  /** Makes the rows in view, and lends them the data of those that went out of it. */
  private fill(lines: Lines, area: Rectangle, width = this.width, height = this.height): void {
    this.filling = true;
    const perLine = lines.perLine(width);
    const count = Math.ceil(this.length / perLine);
    const [from, to] = lines.vertical ? [area.top, area.bottom] : [area.left, area.right];
    const first = lines.lineAt(from, count);
    const start = lines.start(first);
    const lengthBefore = lines.length(count);
    for (let end = -1, next = this.endOf(lines, first, start, to, count); next > end; ) {
      end = next;
      this.rows.forEach((_, i) => {
        if (i < first * perLine || i >= end * perLine) this.putAway(i);
      });
      const rows = [];
      for (let i = first * perLine; i < Math.min(end * perLine, this.length); i++) rows.push(this.row(i));
      this.layout.arrange(rows, width, height);
      rows.forEach((row, i) => {
        const before = start - lines.start(0);
        if (lines.vertical) row.position.y += before;
        else row.position.x += before;
        if (perLine > 1 || this.layout instanceof TileLayout) return;
        const { x, y } = row.scale;
        lines.sizes[first + i] = lines.vertical ? row.height * Math.abs(y) : row.width * Math.abs(x);
      });
      next = this.endOf(lines, first, start, to, count);
    }
    this.filling = false;
    if (lines.length(count) !== lengthBefore) this.invalidate();
  }

  private endOf(lines: Lines, first: number, start: number, to: number, count: number): number {
    let line = first;
    for (let at = start; at < to && line < count; line++) at = lines.after(line, at);
    return line;
  }

  /** The row of an item, with the item's data given to it once. */
  private row(index: number): ItemRenderer<T> {
    let row = this.rows[index];
    const kept = row !== undefined;
    row ??= this.spare.pop() ?? this.createRow();
    this.rows[index] = row;
    row.itemIndex = index;
    if (!row.parent) this.addChild(row);
    if (!kept || this.stale.delete(row)) this.fillRow(row, this.provider?.getItemAt(index) as T);
    return row;
  }

  protected createRow(): ItemRenderer<T> {
    const row = new this.rowClass();
    if (this.rowSkin) row.skinName = this.rowSkin;
    return row;
  }

  protected fillRow(row: ItemRenderer<T>, item: T): void {
    row.data = item;
  }

  private putAway(index: number): void {
    const row = this.rows[index];
    if (!row) return;
    this.rows[index] = undefined;
    this.stale.delete(row);
    this.removeChild(row);
    this.spare.push(row);
  }

  /** The rows are of a kind that is no longer wanted. */
  private forgetRows(): void {
    for (const row of [...this.laidOut(), ...this.spare]) row.dispose();
    this.rows = [];
    this.spare = [];
    this.stale.clear();
    this.lines = this.area && Lines.of(this.layout);
    this.invalidate();
  }

  protected itemsChanged(change: CollectionChange): void {
    const { rows, lines } = this;
    this.filling = true;
    if (change.kind === 'add') {
      rows.splice(change.index, 0, undefined);
      lines?.sizes.splice(change.index, 0, undefined);
    } else if (change.kind === 'remove') {
      this.putAway(change.index);
      rows.splice(change.index, 1);
      lines?.sizes.splice(change.index, 1);
    } else if ('index' in change) {
      const row = rows[change.index];
      if (row) this.stale.add(row);
    } else {
      for (let i = this.length; i < rows.length; i++) this.putAway(i);
      rows.length = Math.min(rows.length, this.length);
      for (const row of rows) if (row) this.stale.add(row);
      if (lines) lines.sizes.length = 0;
    }
    this.filling = false;
    this.invalidate();
  }
}
