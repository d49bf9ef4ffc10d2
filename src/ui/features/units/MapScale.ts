import type { PointData } from 'pixi.js';
import { GameDefine } from '#scene/GameDefine';
import type { Cell } from '#scene/map/MapGrid';

const { MAP_GRID_WIDTH: CELL_WIDTH, MAP_GRID_HEIGHT: CELL_HEIGHT } = GameDefine;

/** Where the places of a map stand on a picture of it, and which place a point of the picture shows. */
export class MapScale {
  private x = 0;
  private y = 0;

  /** The size of the picture. */
  constructor(
    private readonly width: number,
    private readonly height: number,
  ) {}

  /** Takes the measures of another map: its size in pixels. */
  enter(map: { width: number; height: number }): void {
    this.x = map.width ? this.width / map.width : 0;
    this.y = map.height ? this.height / map.height : 0;
  }

  ofPixel(x: number, y: number): PointData {
    return { x: x * this.x, y: y * this.y };
  }

  /** The middle of a cell. */
  ofCell(column: number, row: number): PointData {
    return this.ofPixel((column + 0.5) * CELL_WIDTH, (row + 0.5) * CELL_HEIGHT);
  }

  cellAt({ x, y }: PointData): Cell {
    return [Math.floor(x / this.x / CELL_WIDTH), Math.floor(y / this.y / CELL_HEIGHT)];
  }
}
