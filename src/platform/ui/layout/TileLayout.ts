/*
 * Places children in a grid of equal cells. The cell size comes first, then the number of columns
 * that the width allows, and from these the place of each child by its index. `naturalHeight` and
 * `arrange` find the columns in the same way, and must go on doing so, or the measured height
 * would not match the rows that are placed. Children are not stretched to their cell: they keep
 * the size they wish for, at its upper left corner.
 */
import type { View } from '../View';
import { Layout, type Padding, place } from './Layout';

export interface TileOptions extends Partial<Padding> {
  /** Cells in a row; none: as many as fit the width. */
  columns?: number;
  /** Cell size; none: that of the largest child. */
  columnWidth?: number;
  rowHeight?: number;
  horizontalGap?: number;
  verticalGap?: number;
  /** True: rows fill from the right edge. */
  reverse?: boolean;
  skipHidden?: boolean;
}

/** Children in equal cells, row by row. */
export class TileLayout extends Layout {
  columns: number | undefined;
  columnWidth: number | undefined;
  rowHeight: number | undefined;
  horizontalGap = 6;
  verticalGap = 6;
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  reverse = false;

  constructor(options: TileOptions = {}) {
    super();
    Object.assign(this, options);
  }

  cellWidth(views: readonly View[]): number {
    return this.columnWidth ?? views.reduce((most, view) => Math.max(most, view.preferredWidth), 0);
  }

  cellHeight(views: readonly View[]): number {
    return this.rowHeight ?? views.reduce((most, view) => Math.max(most, view.preferredHeight()), 0);
  }

  columnsIn(width: number, cellWidth: number): number {
    if (this.columns) return this.columns;
    // The last cell needs no gap after it, so one is added to the room: four cells of 50 with gaps
    // of 6 take 218, and 224 / 56 gives exactly 4.
    const room = width - this.paddingLeft - this.paddingRight + this.horizontalGap;
    // At least one column even when a cell is wider than the group, since the callers divide by
    // the result.
    return Math.max(1, Math.floor(room / (cellWidth + this.horizontalGap)));
  }

  override naturalWidth(views: readonly View[]): number {
    // Without a set number, all children are wished for in one row. Columns that would stay empty
    // ask for no room.
    const columns = Math.min(this.columns ?? views.length, views.length);
    const gaps = this.horizontalGap * Math.max(0, columns - 1);
    return this.paddingLeft + this.paddingRight + columns * this.cellWidth(views) + gaps;
  }

  override naturalHeight(views: readonly View[], width: number): number {
    // A row that is partly filled counts in full: 7 children in 3 columns need 3 rows.
    const rows = Math.ceil(views.length / this.columnsIn(width, this.cellWidth(views)));
    const gaps = this.verticalGap * Math.max(0, rows - 1);
    return this.paddingTop + this.paddingBottom + rows * this.cellHeight(views) + gaps;
  }

  arrange(views: readonly View[], width: number): void {
    const cellWidth = this.cellWidth(views);
    const cellHeight = this.cellHeight(views);
    const columns = this.columnsIn(width, cellWidth);
    views.forEach((view, i) => {
      const x = this.paddingLeft + (i % columns) * (cellWidth + this.horizontalGap);
      const y = this.paddingTop + Math.floor(i / columns) * (cellHeight + this.verticalGap);
      // Reversing mirrors the cell, not the child in it: at width 200 a cell of 50 at 0 moves to
      // 150.
      place(view, this.reverse ? width - x - cellWidth : x, y);
    });
  }
}
