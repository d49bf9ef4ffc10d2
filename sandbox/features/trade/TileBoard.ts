import type { World } from '../../world/World';

export interface Tile {
  level: number;
  x: number;
  y: number;
  category: number;
}

/** Half tiles: a tile is two wide and two high. */
const SIZE = 2;
const CATEGORIES = 9;
const SAME = 3;
const ROW = 7;
/** Tiles that were moved out lie below the board, on layers of their own. */
const TABLE = { level: 20, y: 14 } as const;
/** The columns and rows of each layer, from the lowest; odd layers lie half a tile aside. */
const layers = [
  [6, 6],
  [5, 5],
  [4, 4],
  [3, 3],
  [2, 2],
] as const;

const covers = (upper: Tile, lower: Tile): boolean =>
  upper.level > lower.level && Math.abs(upper.x - lower.x) < SIZE && Math.abs(upper.y - lower.y) < SIZE;

/** Tiles in heaps, and a row for those that were taken: three of a kind vanish from it, and seven are too many. */
export class TileBoard {
  tiles: Tile[];
  readonly row: Tile[] = [];
  /** The tile taken last, as long as it can be put back. */
  last?: Tile | undefined;
  private tables = 0;

  constructor(private readonly world: World) {
    const places = layers.flatMap(([columns, rows], level) =>
      Array.from({ length: columns * rows }, (_, i) => ({
        level,
        x: level + (i % columns) * SIZE,
        y: level + Math.floor(i / columns) * SIZE,
      })),
    );
    // As many as make full sets of three.
    const used = places.slice(places.length % SAME);
    this.tiles = used.map((place, i) => ({ ...place, category: 1 + (Math.floor(i / SAME) % CATEGORIES) }));
    this.shuffle();
  }

  get isCleared(): boolean {
    return this.tiles.length + this.row.length === 0;
  }

  get isLost(): boolean {
    return this.row.length >= ROW;
  }

  isFree(tile: Tile): boolean {
    return !this.tiles.some((other) => covers(other, tile));
  }

  find(level: number, x: number, y: number): Tile | undefined {
    return this.tiles.find((tile) => tile.level === level && tile.x === x && tile.y === y);
  }

  take(tile: Tile): void {
    this.tiles = this.tiles.filter((other) => other !== tile);
    const beside = this.row.findLastIndex(({ category }) => category === tile.category);
    this.row.splice(beside < 0 ? this.row.length : beside + 1, 0, tile);
    const same = this.row.filter(({ category }) => category === tile.category);
    this.last = same.length < SAME ? tile : undefined;
    if (same.length >= SAME) for (const one of same) this.row.splice(this.row.indexOf(one), 1);
  }

  putBack(): void {
    const { last } = this;
    if (!last) return;
    this.last = undefined;
    this.row.splice(this.row.indexOf(last), 1);
    this.tiles.push(last);
  }

  get canMoveOut(): boolean {
    return this.row.length >= SAME;
  }

  /** Lays the first three of the row on the table. */
  moveOut(): void {
    const level = TABLE.level + this.tables++;
    this.tiles.push(
      ...this.row.splice(0, SAME).map((tile, i) => ({ ...tile, level, x: i * SIZE, y: TABLE.y })),
    );
    this.last = undefined;
  }

  /** The pictures change places. */
  shuffle(): void {
    const categories = this.tiles.map(({ category }) => category);
    for (const tile of this.tiles) {
      [tile.category = tile.category] = categories.splice(this.world.whole(0, categories.length - 1), 1);
    }
  }
}
