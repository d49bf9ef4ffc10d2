/*
 * Checks how `MapGrid` reads marks and limits steps, on grids small enough to follow by hand.
 */
import { expect, test } from 'vitest';
import { MapGrid } from './MapGrid';

test('reads the marks of cells from a block of the map pack, and blocks what a short block lacks', () => {
  // Three columns, two rows, then five of six cells: the last stays blocked. The 6 is veiled and
  // safe at once, 2 + 4.
  const grid = MapGrid.read(new Uint8Array([0, 3, 0, 2, 0, 1, 2, 4, 6]));
  expect([grid.columns, grid.rows]).toEqual([3, 2]);
  const cells = [0, 1].flatMap((y) =>
    [0, 1, 2].map((x) => [grid.canStand(x, y), grid.isVeiled(x, y), grid.isSafe(x, y)]),
  );
  expect(cells).toEqual([
    [true, false, false],
    [false, false, false],
    [true, true, false],
    [true, false, true],
    [true, true, true],
    [false, false, false],
  ]);
  expect(grid.canStand(3, 0)).toBe(false);
  expect(grid.canStand(-1, 0)).toBe(false);
});

test('lets a step pass between free cells, but no diagonal cut a corner', () => {
  const grid = new MapGrid(2, 2, new Uint8Array([0, 0, 1, 0]));
  // Right, down-right, down: the cell below is blocked, which also closes the diagonal to the free
  // one.
  expect([2, 3, 4].map((dir) => grid.canStep(0, 0, dir))).toEqual([true, false, false]);
});
