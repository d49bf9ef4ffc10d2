import { ByteReader } from '#platform/ByteReader';
import { GameDefine } from '../GameDefine';
import { STEP_X, STEP_Y } from '../DirectionUtil';

/** Column and row. */
export type Cell = readonly [x: number, y: number];

const BLOCKED = 1;
const VEILED = 2;
const SAFE = 4;

/** The cells of a map: which can't be stood on, which lie behind something, which are safe. */
export class MapGrid {
  /** For each cell, one bit a direction in which a step may go. */
  readonly openSteps: Uint8Array;
  /** For each cell, the number of the connected area that it belongs to; 0 for blocked cells. */
  readonly areas: Int32Array;
  /** Figures behind something shine through. Off where things stand among the figures and hide them by themselves. */
  showsVeiled = true;

  constructor(
    readonly columns: number,
    readonly rows: number,
    private readonly cells: Uint8Array = new Uint8Array(columns * rows),
  ) {
    this.openSteps = this.findSteps();
    this.areas = this.findAreas();
  }

  /** Reads a map's block of the map pack. Cells that a short block lacks are blocked. */
  static read(block: Uint8Array): MapGrid {
    const input = new ByteReader(block);
    const columns = Math.max(0, input.readShort());
    const rows = Math.max(0, input.readShort());
    const cells = new Uint8Array(columns * rows).fill(BLOCKED);
    cells.set(block.subarray(input.position, input.position + cells.length));
    return new MapGrid(columns, rows, cells);
  }

  /** An open ground of a size in pixels. */
  static ofSize(width: number, height: number): MapGrid {
    return new MapGrid(
      Math.ceil(width / GameDefine.MAP_GRID_WIDTH),
      Math.ceil(height / GameDefine.MAP_GRID_HEIGHT),
    );
  }

  isInside(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  canStand(x: number, y: number): boolean {
    return this.isInside(x, y) && !this.has(x, y, BLOCKED);
  }

  isVeiled(x: number, y: number): boolean {
    return this.showsVeiled && this.isInside(x, y) && this.has(x, y, VEILED);
  }

  isSafe(x: number, y: number): boolean {
    return this.isInside(x, y) && this.has(x, y, SAFE);
  }

  /** A step to a neighbour: diagonals don't cut the corner of a blocked cell. */
  canStep(x: number, y: number, dir: number): boolean {
    return this.isInside(x, y) && (this.openSteps[y * this.columns + x]! & (1 << dir)) !== 0;
  }

  /** The cell nearest to the wanted one that can be reached from a place, at most `within` cells off. */
  nearestReachable(from: Cell, to: Cell, within: number): Cell | null {
    const home = this.areasAround(from);
    let best: Cell | null = null;
    let bestDistance = Infinity;
    for (let dy = -within; dy <= within; dy++) {
      for (let dx = -within; dx <= within; dx++) {
        const x = to[0] + dx;
        const y = to[1] + dy;
        const distance = dx * dx + dy * dy;
        if (distance >= bestDistance || !this.canStand(x, y)) continue;
        if (!home.has(this.areas[y * this.columns + x]!)) continue;
        best = [x, y];
        bestDistance = distance;
      }
    }
    return best;
  }

  /** The areas that a figure can walk in: those of its neighbours when it stands on a blocked cell. */
  private areasAround([x, y]: Cell): Set<number> {
    if (this.canStand(x, y)) return new Set([this.areas[y * this.columns + x]!]);
    const around = new Set<number>();
    for (let dir = 0; dir < 8; dir++) {
      if (!this.canStep(x, y, dir)) continue;
      around.add(this.areas[(y + STEP_Y[dir]!) * this.columns + x + STEP_X[dir]!]!);
    }
    return around;
  }

  private has(x: number, y: number, mark: number): boolean {
    return (this.cells[y * this.columns + x]! & mark) !== 0;
  }

  private findSteps(): Uint8Array {
    const { columns, rows, cells } = this;
    // A blocked frame around the map saves asking for the border.
    const width = columns + 2;
    const blocked = new Uint8Array(width * (rows + 2)).fill(BLOCKED);
    for (let y = 0; y < rows; y++) {
      for (let x = 0; x < columns; x++) blocked[(y + 1) * width + x + 1] = cells[y * columns + x]! & BLOCKED;
    }
    const steps = new Uint8Array(columns * rows);
    for (let y = 0, cell = 0; y < rows; y++) {
      for (let x = 0, at = (y + 1) * width + 1; x < columns; x++, at++, cell++) {
        const up = 1 - blocked[at - width]!;
        const right = 1 - blocked[at + 1]!;
        const down = 1 - blocked[at + width]!;
        const left = 1 - blocked[at - 1]!;
        // A diagonal needs both of its straight neighbours.
        steps[cell] =
          up |
          ((up & right & (1 - blocked[at - width + 1]!)) << 1) |
          (right << 2) |
          ((right & down & (1 - blocked[at + width + 1]!)) << 3) |
          (down << 4) |
          ((down & left & (1 - blocked[at + width - 1]!)) << 5) |
          (left << 6) |
          ((left & up & (1 - blocked[at - width - 1]!)) << 7);
      }
    }
    return steps;
  }

  private findAreas(): Int32Array {
    const { columns, openSteps } = this;
    const areas = new Int32Array(openSteps.length);
    const waiting = new Int32Array(openSteps.length);
    let count = 0;
    for (let start = 0; start < areas.length; start++) {
      if (areas[start] !== 0 || (this.cells[start]! & BLOCKED) !== 0) continue;
      count++;
      areas[start] = count;
      waiting[0] = start;
      let size = 1;
      while (size > 0) {
        const cell = waiting[--size]!;
        const open = openSteps[cell]!;
        // Straight steps alone connect everything: a diagonal is open only between open straight ones.
        for (let dir = 0; dir < 8; dir += 2) {
          if ((open & (1 << dir)) === 0) continue;
          const next = cell + STEP_Y[dir]! * columns + STEP_X[dir]!;
          if (areas[next] !== 0) continue;
          areas[next] = count;
          waiting[size++] = next;
        }
      }
    }
    return areas;
  }
}
