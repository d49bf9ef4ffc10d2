import type { PointData } from 'pixi.js';
import { cellX, cellY, columnOf, rowOf } from '#scene/entity/Walk';
import type { Cell } from '#scene/map/MapGrid';

/** Where the places of a map stand on a picture of it, and which cell a point of the picture shows. */
export class MapScale {
  private x = 0;
  private y = 0;

  /** The size of the picture. */
  constructor(
    private readonly width: number,
    private readonly height: number,
  ) {}

  /** Takes the measures of a map: its size in pixels. */
  enter(map: { width: number; height: number }): void {
    this.x = map.width ? this.width / map.width : 0;
    this.y = map.height ? this.height / map.height : 0;
  }

  ofPixel(x: number, y: number): PointData {
    return { x: x * this.x, y: y * this.y };
  }

  /** The middle of a cell. */
  ofCell(column: number, row: number): PointData {
    return this.ofPixel(cellX(column), cellY(row));
  }

  cellAt({ x, y }: PointData): Cell {
    return [columnOf(x / this.x), rowOf(y / this.y)];
  }
}
