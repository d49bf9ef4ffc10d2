import type { PointData } from 'pixi.js';
import { Layout, place } from '#platform/ui/layout/Layout';
import type { View } from '#platform/ui/View';

/** Special list layouts, used as a namespace: `import * as uilayout from '#platform/controls/uilayout'`. */

/** Layouts whose cells have a fixed size; without one, each child's own counts. */
abstract class CellLayout extends Layout {
  rowHeight: number | undefined;
  columnWidth: number | undefined;

  /** The centres of `count` cells in an area that holds them whole. */
  protected abstract centres(count: number, width: number, height: number): PointData[];

  private cell(view: View | undefined): [width: number, height: number] {
    return [this.columnWidth ?? view?.preferredWidth ?? 0, this.rowHeight ?? view?.preferredHeight() ?? 0];
  }

  arrange(views: readonly View[], width: number, height: number): void {
    const [cellWidth, cellHeight] = this.cell(views[0]);
    const centres = this.centres(views.length, width - cellWidth, height - cellHeight);
    views.forEach((view, i) => {
      const { x, y } = centres[i] ?? { x: 0, y: 0 };
      place(view, Math.round(x), Math.round(y));
    });
  }
}

/** Steps in which an ellipse is measured. */
const FINE = 360;

/** Angles from the top by which an ellipse falls into arcs of one length. */
function evenAngles(count: number, offset: number, { x: rx, y: ry }: PointData): number[] {
  const reached = [0];
  for (let i = 1, sum = 0; i <= FINE; i++) {
    const angle = ((i - 0.5) / FINE) * 2 * Math.PI;
    reached.push((sum += Math.hypot(rx * Math.cos(angle), ry * Math.sin(angle))));
  }
  const length = reached[FINE] ?? 0;
  return Array.from({ length: count }, (_, i) => {
    const share = (i + offset) / count;
    if (rx === ry || length === 0) return share * 2 * Math.PI;
    const at = share * length;
    const next = Math.max(
      1,
      reached.findIndex((end) => end >= at),
    );
    const from = reached[next - 1] ?? 0;
    const part = (at - from) / ((reached[next] ?? length) - from);
    return ((next - 1 + part) / FINE) * 2 * Math.PI;
  });
}

/** Cells on an ellipse at even distances, clockwise from the top. The list's size gives the radii unless they are set. */
export class RingLayout extends CellLayout {
  /** Where the first cell stands, in cells from the top. */
  protected offset = 0;
  protected radii: PointData | undefined;
  protected shift: PointData = { x: 0, y: 0 };

  protected centres(count: number, width: number, height: number): PointData[] {
    const radii = this.radii ?? { x: width / 2, y: height / 2 };
    return evenAngles(count, this.offset, radii).map((angle) => ({
      x: width / 2 + this.shift.x + radii.x * Math.sin(angle),
      y: height / 2 + this.shift.y - radii.y * Math.cos(angle),
    }));
  }
}

/** A wheel: its cells stand in the middle of their sectors. */
export class BigWheelRingLayout extends RingLayout {
  protected override offset = 0.5;
}

export class ElipseLayout extends RingLayout {
  constructor(radiusX: number, radiusY: number, x = 0, y = 0) {
    super();
    this.radii = { x: radiusX, y: radiusY };
    this.shift = { x, y };
  }
}

/** Eight cells along the border of three by three, clockwise from the upper left corner. */
export class NineGridLayout extends CellLayout {
  protected centres(count: number, width: number, height: number): PointData[] {
    const border = [0, 1, 2, 5, 8, 7, 6, 3];
    return border.slice(0, count).map((cell) => ({
      x: ((cell % 3) * width) / 2,
      y: (Math.floor(cell / 3) * height) / 2,
    }));
  }
}

/** Centred rows of five, four and three, and so on; the longest fills the width. */
export class FunnelLayout extends CellLayout {
  protected centres(count: number, width: number, height: number): PointData[] {
    const rows: number[] = [];
    for (let left = count, most = 5; left > 0 && most > 0; left -= most, most--)
      rows.push(Math.min(left, most));
    const step = width / Math.max(1, Math.max(...rows) - 1);
    return rows.flatMap((cells, row) =>
      Array.from({ length: cells }, (_, i) => ({
        x: width / 2 + (i - (cells - 1) / 2) * step,
        y: rows.length > 1 ? (row * height) / (rows.length - 1) : height / 2,
      })),
    );
  }
}

/** The cells stand at given points, in their order. */
export class EquipRingLayout extends Layout {
  constructor(private readonly points: readonly (PointData | readonly [x: number, y: number])[]) {
    super();
  }

  arrange(views: readonly View[]): void {
    views.forEach((view, i) => {
      const point = this.points[i];
      if (!point) return;
      const [x, y] = 'x' in point ? [point.x, point.y] : point;
      place(view, x, y);
    });
  }
}
