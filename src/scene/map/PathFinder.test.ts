/*
 * Checks the path finder against a slow search that tries every way, then its answers for targets
 * that can't be reached and its speed. `drawn` and `random` make the grids from text or a fixed
 * seed, so each run sees the same maps. The tests share one finder, whose memory carries over
 * between searches.
 */
import { expect, test } from 'vitest';
import { STEP_X, STEP_Y } from '../DirectionUtil';
import { type Cell, MapGrid } from './MapGrid';
import { PathFinder } from './PathFinder';

const finder = new PathFinder();

/** A map from rows of text: "#" is blocked. */
function drawn(...rows: string[]): MapGrid {
  const cells = Uint8Array.from(rows.join(''), (mark) => (mark === '#' ? 1 : 0));
  return new MapGrid(rows[0]!.length, rows.length, cells);
}

function random(seed: number): () => number {
  // The product stays below 2^53 and so is exact. A seed of 0 would give nothing but zeros.
  let state = seed;
  return () => (state = (state * 48271) % 0x7fffffff) / 0x7fffffff;
}

/** The cost of the shortest way, found by trying everything. */
function shortest(grid: MapGrid, from: Cell, to: Cell): number {
  const cost = new Map([[from.join(), 0]]);
  const waiting: Cell[] = [from];
  // The list grows while it is walked: a cell comes back when a cheaper way to it turns up. Ties
  // are dropped, so it runs out in the end.
  for (let at = 0; at < waiting.length; at++) {
    const [x, y] = waiting[at]!;
    for (let dir = 0; dir < 8; dir++) {
      if (!grid.canStep(x, y, dir)) continue;
      const next: Cell = [x + STEP_X[dir]!, y + STEP_Y[dir]!];
      const there = cost.get(`${x},${y}`)! + (dir % 2 ? 14 : 10);
      if ((cost.get(next.join()) ?? Infinity) <= there) continue;
      cost.set(next.join(), there);
      waiting.push(next);
    }
  }
  return cost.get(to.join()) ?? Infinity;
}

test('finds a shortest way of open steps on any map', () => {
  const next = random(7);
  for (let round = 0; round < 150; round++) {
    const cells = Uint8Array.from({ length: 21 * 17 }, () => (next() < 0.1 + (round % 5) * 0.07 ? 1 : 0));
    const from: Cell = [Math.floor(next() * 21), Math.floor(next() * 17)];
    const to: Cell = [Math.floor(next() * 21), Math.floor(next() * 17)];
    // A blocked target would make the finder stop next to it, and the costs could not be compared.
    cells[to[1] * 21 + to[0]] = 0;
    const grid = new MapGrid(21, 17, cells);
    const cost = shortest(grid, from, to);
    if (cost === Infinity || cost === 0) continue;
    const path = finder.find(grid, from, to);
    let walked = 0;
    let [x, y] = from;
    for (const [toX, toY] of path) {
      const dir = STEP_X.findIndex((dx, way) => x + dx === toX && y + STEP_Y[way]! === toY);
      expect(grid.canStep(x, y, dir)).toBe(true);
      walked += dir % 2 ? 14 : 10;
      [x, y] = [toX, toY];
    }
    expect([x, y, walked]).toEqual([...to, cost]);
  }
});

test('goes next to a blocked or walled-in target, or nowhere when nothing near it can be reached', () => {
  const grid = drawn('......#...', '.....##...', '.....#....', '.....#....');
  expect(finder.find(grid, [0, 0], [6, 0]).at(-1)).toEqual([5, 0]);
  // The target is open but lies behind the wall; 4, 3 is three cells away. From 9, 3 even the
  // nearest cell on this side, 5, 0, is four away, so there the path is empty.
  expect(finder.find(grid, [0, 0], [7, 3]).at(-1)).toEqual([4, 3]);
  expect(finder.find(grid, [0, 0], [9, 3])).toEqual([]);
  expect(finder.find(grid, [0, 0], [40, 40])).toEqual([]);
  expect(finder.find(grid, [2, 2], [2, 2])).toEqual([]);
});

test('crosses 400 by 400 cells within 5 ms', () => {
  const size = 400;
  const cells = new Uint8Array(size * size);
  const next = random(3);
  for (let rock = 0; rock < 900; rock++) {
    const left = Math.floor(next() * (size - 12));
    // Rows 0 and 1 and the last five columns stay free, so both targets can be reached wherever
    // the rocks fall.
    const top = 2 + Math.floor(next() * (size - 14));
    for (let y = 0; y < 3 + next() * 8; y++)
      cells.fill(1, (top + y) * size + left, (top + y) * size + left + 8);
  }
  const grid = new MapGrid(size, size, cells);
  const times = Array.from({ length: 20 }, () => {
    const start = performance.now();
    expect(finder.find(grid, [0, 0], [size - 1, 0]).length).toBeGreaterThan(size - 2);
    expect(finder.find(grid, [0, 0], [size - 1, size - 1]).length).toBeGreaterThan(size - 2);
    return (performance.now() - start) / 2;
  });
  expect(Math.min(...times)).toBeLessThan(5);
});
