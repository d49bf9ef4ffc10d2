import { STEP_X, STEP_Y } from '../DirectionUtil';
import type { Cell, MapGrid } from './MapGrid';

const STRAIGHT = 10;
const DIAGONAL = 14;
const NONE = -1;
const ANY_WAY = [0, 1, 2, 3, 4, 5, 6, 7];
/** The directions worth trying after arriving in one: the others are reached as quickly past the cell. */
const WAYS_ON = ANY_WAY.map((dir) =>
  (dir & 1 ? [-1, 0, 1] : [-2, -1, 0, 1, 2]).map((turn) => (dir + turn + 8) % 8),
);

/**
 * Finds the shortest way between cells of a map. It jumps over open ground and looks closer only where an obstacle
 * ends, so that a way across a large map costs little. Its memory is kept from search to search.
 */
export class PathFinder {
  private search = 0;
  /** The search that last touched a cell: nothing needs clearing in between. */
  private seen = new Int32Array();
  private cost = new Int32Array();
  private before = new Int32Array();
  private arrival = new Uint8Array();
  private readonly waiting = new CellQueue();
  private steps: Uint8Array = new Uint8Array();
  private offsets: readonly number[] = [];

  /** The cells to walk, without the first; empty when there is no way. */
  find(grid: MapGrid, from: Cell, to: Cell): Cell[] {
    if (!grid.isInside(...from)) return [];
    const goal = grid.nearestReachable(from, to, 3);
    if (!goal || (goal[0] === from[0] && goal[1] === from[1])) return [];
    this.reserve(grid);
    const start = from[1] * grid.columns + from[0];
    const end = goal[1] * grid.columns + goal[0];
    return this.spread(grid.columns, start, end) ? this.trace(grid.columns, start, end) : [];
  }

  private spread(columns: number, start: number, end: number): boolean {
    const { seen, cost, before, arrival, waiting } = this;
    const endX = end % columns;
    const endY = Math.floor(end / columns);
    const distance = (cell: number, x: number, y: number) =>
      wayCost(Math.abs((cell % columns) - x), Math.abs(Math.floor(cell / columns) - y));
    const now = ++this.search;
    waiting.clear();
    seen[start] = now;
    cost[start] = 0;
    before[start] = NONE;
    waiting.add(start, 0);
    while (waiting.size > 0) {
      const estimate = waiting.firstRank;
      const cell = waiting.take();
      if (cell === end) return true;
      // An entry that a shorter way has overtaken.
      if (estimate > cost[cell]! + distance(cell, endX, endY)) continue;
      const x = cell % columns;
      const y = Math.floor(cell / columns);
      for (const dir of before[cell] === NONE ? ANY_WAY : WAYS_ON[arrival[cell]!]!) {
        const reached = dir & 1 ? this.jumpAslant(cell, dir, end) : this.jumpStraight(cell, dir, end);
        if (reached === NONE) continue;
        const costThere = cost[cell]! + distance(reached, x, y);
        if (seen[reached] === now && cost[reached]! <= costThere) continue;
        seen[reached] = now;
        cost[reached] = costThere;
        before[reached] = cell;
        arrival[reached] = dir;
        waiting.add(reached, costThere + distance(reached, endX, endY));
      }
    }
    return false;
  }

  /** Goes on until the end, or until a side opens that was blocked a cell before. */
  private jumpStraight(cell: number, dir: number, end: number): number {
    const { steps } = this;
    const offset = this.offsets[dir]!;
    const ahead = 1 << dir;
    const sides = (1 << ((dir + 2) & 7)) | (1 << ((dir + 6) & 7));
    let open = steps[cell]!;
    while (open & ahead) {
      cell += offset;
      if (cell === end) return cell;
      const here = steps[cell]!;
      if (here & ~open & sides) return cell;
      open = here;
    }
    return NONE;
  }

  /** Goes on until a straight jump from there leads somewhere. */
  private jumpAslant(cell: number, dir: number, end: number): number {
    const offset = this.offsets[dir]!;
    while (this.steps[cell]! & (1 << dir)) {
      cell += offset;
      if (cell === end) return cell;
      if (this.jumpStraight(cell, dir - 1, end) !== NONE) return cell;
      if (this.jumpStraight(cell, (dir + 1) & 7, end) !== NONE) return cell;
    }
    return NONE;
  }

  private trace(columns: number, start: number, end: number): Cell[] {
    const path: Cell[] = [];
    for (let corner = end; corner !== start; corner = this.before[corner]!) {
      const next = this.before[corner]!;
      const toX = next % columns;
      const toY = Math.floor(next / columns);
      let x = corner % columns;
      let y = Math.floor(corner / columns);
      while (x !== toX || y !== toY) {
        path.push([x, y]);
        x += Math.sign(toX - x);
        y += Math.sign(toY - y);
      }
    }
    return path.reverse();
  }

  private reserve(grid: MapGrid): void {
    this.steps = grid.openSteps;
    this.offsets = ANY_WAY.map((dir) => STEP_Y[dir]! * grid.columns + STEP_X[dir]!);
    const cells = grid.columns * grid.rows;
    if (this.seen.length >= cells) return;
    this.search = 0;
    this.seen = new Int32Array(cells);
    this.cost = new Int32Array(cells);
    this.before = new Int32Array(cells);
    this.arrival = new Uint8Array(cells);
  }
}

function wayCost(dx: number, dy: number): number {
  return STRAIGHT * Math.max(dx, dy) + (DIAGONAL - STRAIGHT) * Math.min(dx, dy);
}

/** Cells by rank, lowest first. */
class CellQueue {
  private readonly cells: number[] = [];
  private readonly ranks: number[] = [];

  get size(): number {
    return this.cells.length;
  }

  get firstRank(): number {
    return this.ranks[0] ?? 0;
  }

  clear(): void {
    this.cells.length = 0;
    this.ranks.length = 0;
  }

  add(cell: number, rank: number): void {
    const { cells, ranks } = this;
    let at = cells.length;
    while (at > 0) {
      const parent = (at - 1) >> 1;
      if (ranks[parent]! <= rank) break;
      cells[at] = cells[parent]!;
      ranks[at] = ranks[parent]!;
      at = parent;
    }
    cells[at] = cell;
    ranks[at] = rank;
  }

  take(): number {
    const { cells, ranks } = this;
    const first = cells[0]!;
    const cell = cells.pop()!;
    const rank = ranks.pop()!;
    const size = cells.length;
    let at = 0;
    while (size > 0) {
      let child = 2 * at + 1;
      if (child >= size) break;
      if (child + 1 < size && ranks[child + 1]! < ranks[child]!) child++;
      if (ranks[child]! >= rank) break;
      cells[at] = cells[child]!;
      ranks[at] = ranks[child]!;
      at = child;
    }
    if (size > 0) {
      cells[at] = cell;
      ranks[at] = rank;
    }
    return first;
  }
}
