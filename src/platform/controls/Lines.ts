import type { Layout } from '#platform/ui/layout/Layout';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { TileLayout } from '#platform/ui/layout/TileLayout';

export interface Extent {
  width: number;
  height: number;
}

/** The lines of a long list along the way it scrolls, worked out for rows that don't exist yet. */
export class Lines {
  /** Measured sizes; a line that was never made counts as a typical one. */
  readonly sizes: (number | undefined)[] = [];
  typical: Extent = { width: 0, height: 0 };

  private constructor(
    readonly layout: ColumnLayout | RowLayout | TileLayout,
    readonly vertical: boolean,
    private readonly gap: number,
  ) {}

  /** None for layouts that need all their children: rings, arcs, lines that grow backwards. */
  static of(layout: Layout): Lines | undefined {
    if (layout.skipHidden) return undefined;
    if (layout instanceof TileLayout) return new Lines(layout, true, layout.verticalGap);
    const line = layout instanceof ColumnLayout || layout instanceof RowLayout;
    if (!line || layout.reverse || layout.pack !== 'start') return undefined;
    return new Lines(layout, layout instanceof ColumnLayout, layout.gap);
  }

  /** Rows side by side in a line. */
  perLine(width: number): number {
    return this.layout instanceof TileLayout ? this.layout.columnsIn(width, this.typical.width) : 1;
  }

  private size(line: number): number {
    return this.sizes[line] ?? (this.vertical ? this.typical.height : this.typical.width);
  }

  /** Where a line starts. */
  start(line: number): number {
    let at = this.vertical ? this.layout.paddingTop : this.layout.paddingLeft;
    for (let i = 0; i < line; i++) at += this.size(i) + this.gap;
    return at;
  }

  /** The line after this one starts here. */
  after(line: number, start: number): number {
    return start + this.size(line) + this.gap;
  }

  /** The length of all lines with their padding. */
  length(lines: number): number {
    const { layout } = this;
    if (lines === 0)
      return this.vertical
        ? layout.paddingTop + layout.paddingBottom
        : layout.paddingLeft + layout.paddingRight;
    return this.start(lines) - this.gap + (this.vertical ? layout.paddingBottom : layout.paddingRight);
  }

  /** The first of `count` lines that reaches beyond a place. */
  lineAt(place: number, count: number): number {
    let start = this.start(0);
    for (let line = 0; line < count - 1; line++) {
      start = this.after(line, start);
      if (start - this.gap > place) return line;
    }
    return Math.max(0, count - 1);
  }
}
