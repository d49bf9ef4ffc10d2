/** Paints the bare ground of a piece of a map: blended soils, cliffs, walls, water and fire. */
import type { Ground, WorldMap } from '../../content/maps';
import { clouds, smooth } from '../paint/noise';
import { SIDE, type Texture } from './carving';
import { type TextureName } from './textures';

export const CELL_X = 48;
export const CELL_Y = 32;
/** What lies around a piece and still shows in it. */
const MARGIN = 128;

const KINDS = [
  'grass',
  'flowers',
  'path',
  'flagstones',
  'sand',
  'ash',
  'planks',
  'water',
  'lava',
  'rock',
  'wall',
  'void',
] as const satisfies Ground[];
const id = (kind: Ground): number => KINDS.indexOf(kind);
const [WATER, LAVA, ROCK, WALL, VOID, PLANKS, FLAGS] = (
  ['water', 'lava', 'rock', 'wall', 'void', 'planks', 'flagstones'] as const
).map(id) as [number, number, number, number, number, number, number];

/** Pixels that rock and walls stand high, and by how many of them they reach over what lies behind. */
const relief = {
  town: { rock: 60, wall: 52 },
  meadow: { rock: 68, wall: 52 },
  cave: { rock: 72, wall: 84 },
  scorched: { rock: 66, wall: 52 },
  snow: { rock: 74, wall: 52 },
};
const OVER = 22;
/** Deep water, where it is not the usual green. */
const tints: Partial<Record<WorldMap['look'], number[]>> = { cave: [10, 34, 44], snow: [12, 46, 70] };

export interface Piece {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Wobbles for the borders between soils, repeating every 512 pixels. */
const wobble = (seed: number): Float32Array => {
  const out = new Float32Array(SIDE * SIDE);
  for (let y = 0; y < SIDE; y++)
    for (let x = 0; x < SIDE; x++) out[x + y * SIDE] = clouds(x / 32, y / 32, 4, seed, 16) - 0.5;
  return out;
};

export class Terrain {
  private readonly wobbleX = wobble(1);
  private readonly wobbleY = wobble(2);
  private readonly kinds: Uint8Array;
  /** Cells to the nearest bank, for water and lava; cells to the nearest fire, for everything. */
  private readonly deep: Float32Array;
  private readonly heat: Float32Array;
  /** Cells from the border of a rock inwards. */
  private readonly inner: Float32Array;

  constructor(
    private readonly map: WorldMap,
    private readonly textures: Record<TextureName, Texture>,
  ) {
    const { columns, rows, ground } = map;
    this.kinds = new Uint8Array(columns * rows);
    ground.forEach((line, y) => line.forEach((kind, x) => (this.kinds[x + y * columns] = id(kind))));
    this.deep = this.distance((k) => k !== WATER && k !== LAVA);
    this.heat = this.distance((k) => k === LAVA);
    this.inner = this.distance((k) => k !== ROCK);
  }

  /** On snow every dark line shows. */
  private get isWhite(): boolean {
    return this.map.look === 'snow';
  }

  private distance(from: (kind: number) => boolean): Float32Array {
    const { columns, rows } = this.map;
    const out = Float32Array.from(this.kinds, (k) => (from(k) ? 0 : 20));
    const look = (x: number, y: number, by: number, at: number) => {
      if (x >= 0 && y >= 0 && x < columns && y < rows)
        out[at] = Math.min(out[at]!, out[x + y * columns]! + by);
    };
    for (let y = 0; y < rows; y++)
      for (let x = 0; x < columns; x++)
        for (const [dx, dy, by] of [
          [-1, 0, 1],
          [0, -1, 1],
          [-1, -1, 1.4],
          [1, -1, 1.4],
        ] as const)
          look(x + dx, y + dy, by, x + y * columns);
    for (let y = rows - 1; y >= 0; y--)
      for (let x = columns - 1; x >= 0; x--)
        for (const [dx, dy, by] of [
          [1, 0, 1],
          [0, 1, 1],
          [1, 1, 1.4],
          [-1, 1, 1.4],
        ] as const)
          look(x + dx, y + dy, by, x + y * columns);
    return out;
  }

  private cell(x: number, y: number): number {
    const { columns, rows } = this.map;
    const cx = x < 0 ? 0 : x >= columns ? columns - 1 : x;
    const cy = y < 0 ? 0 : y >= rows ? rows - 1 : y;
    return cx + cy * columns;
  }

  private between(values: Float32Array, x: number, y: number): number {
    const gx = x / CELL_X - 0.5;
    const gy = y / CELL_Y - 0.5;
    const x0 = Math.floor(gx);
    const y0 = Math.floor(gy);
    const u = gx - x0;
    const v = gy - y0;
    return (
      (values[this.cell(x0, y0)]! * (1 - u) + values[this.cell(x0 + 1, y0)]! * u) * (1 - v) +
      (values[this.cell(x0, y0 + 1)]! * (1 - u) + values[this.cell(x0 + 1, y0 + 1)]! * u) * v
    );
  }

  /** What the ground is made of at each pixel: cells with their corners rounded and their borders frayed. */
  private soils({ x: left, y: top, width, height }: Piece): Uint8Array {
    const out = new Uint8Array(width * height);
    const shares = new Float32Array(KINDS.length);
    const around = new Uint8Array(9);
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) {
        const px = left + x;
        const py = top + y;
        const plain = this.kinds[this.cell(Math.floor(px / CELL_X), Math.floor(py / CELL_Y))]!;
        if (plain === WALL || plain === PLANKS) {
          out[x + y * width] = plain;
          continue;
        }
        const w = (px & (SIDE - 1)) + (py & (SIDE - 1)) * SIDE;
        const stiff = plain === FLAGS ? 0.12 : 1;
        const gx = (px + this.wobbleX[w]! * 56 * stiff) / CELL_X;
        const gy = (py + this.wobbleY[w]! * 42 * stiff) / CELL_Y;
        const x0 = Math.floor(gx);
        const y0 = Math.floor(gy);
        const middle = this.kinds[this.cell(x0, y0)]!;
        let mixed = false;
        for (let i = 0; i < 9; i++) {
          const k = this.kinds[this.cell(x0 + (i % 3) - 1, y0 + ((i / 3) | 0) - 1)]!;
          around[i] = k;
          mixed ||= k !== middle;
        }
        if (!mixed && middle !== WALL && middle !== PLANKS) {
          out[x + y * width] = middle;
          continue;
        }
        const u = gx - x0;
        const v = gy - y0;
        for (let i = 0; i < 3; i++) {
          // The share of each neighbour falls off as a soft bump, which rounds the corners.
          const by = i === 0 ? (1 - v) ** 2 / 2 : i === 2 ? v ** 2 / 2 : 0.5 + v * (1 - v);
          shares[around[i * 3]!]! += by * ((1 - u) ** 2 / 2);
          shares[around[i * 3 + 1]!]! += by * (0.5 + u * (1 - u));
          shares[around[i * 3 + 2]!]! += by * (u ** 2 / 2);
        }
        // Walls and planks keep straight borders of their own.
        shares[WALL] = shares[PLANKS] = 0;
        let best = plain;
        for (let i = 0; i < KINDS.length; i++) if (shares[i]! > shares[best]!) best = i;
        shares.fill(0);
        out[x + y * width] = best;
      }
    return out;
  }

  paint(piece: Piece): Uint8ClampedArray {
    const wide: Piece = {
      x: piece.x - MARGIN,
      y: piece.y - MARGIN,
      width: piece.width + MARGIN * 2,
      height: piece.height + MARGIN * 2,
    };
    const soil = this.soils(wide);
    const { width } = wide;
    const rise = this.raised(soil, wide);
    const out = new Uint8ClampedArray(piece.width * piece.height * 4);
    const colour = new Float32Array(3);
    for (let y = 0; y < piece.height; y++)
      for (let x = 0; x < piece.width; x++) {
        const at = x + MARGIN + (y + MARGIN) * width;
        const px = piece.x + x;
        const py = piece.y + y;
        const up = rise.top[at]!;
        const k = soil[at]!;
        let light = 1;
        if (up) {
          const stone = up === 1 || up === 3;
          const h = rise.high[at]!;
          if (up <= 2) {
            // The face: darker towards its foot, a bright edge on top.
            this.take(colour, stone ? 'cliff' : 'wall', px, py);
            light = 0.5 + 0.42 * smooth(0, 46, h) + (rise.edge[at]! < 3 ? 0.35 : 0);
          } else {
            this.take(colour, stone ? (this.grown(px, py) ? 'grass' : 'rock') : 'walltop', px, py);
            light = 1.02 + 0.1 * smooth(10, 0, rise.edge[at]!);
          }
        } else if (k === WATER) this.water(colour, px, py, soil, at, width);
        else if (k === LAVA) {
          this.take(colour, 'lava', px, py);
          light = 1 - 0.45 * bank(soil, at, width, LAVA, 14);
        } else if (k === VOID) {
          colour.fill(6);
          light = 1;
        } else {
          this.take(colour, this.isWhite && k === ROCK ? 'grass' : (KINDS[k] as TextureName), px, py);
          // Soft borders: the other side shows through within two pixels.
          const other = soil[at + 1 + width]!;
          if (other !== k && other < WATER) {
            const [r, g, b] = colour as unknown as [number, number, number];
            this.take(colour, KINDS[other] as TextureName, px, py);
            colour[0] = (colour[0]! + r) / 2;
            colour[1] = (colour[1]! + g) / 2;
            colour[2] = (colour[2]! + b) / 2;
          }
          const w = ((px >> 2) & (SIDE - 1)) + ((py >> 2) & (SIDE - 1)) * SIDE;
          light = 1 + this.wobbleX[w]! * 0.5;
          const warm = this.wobbleY[w]! * 14;
          colour[0]! += warm;
          colour[2]! -= warm * 0.7;
        }
        light *= 1 - 0.5 * rise.shadow[at]!;
        if (k !== LAVA) {
          const near = this.heat[this.cell(Math.floor(px / CELL_X), Math.floor(py / CELL_Y))]!;
          if (near < 5) {
            const glow = smooth(3.4, 0.2, this.between(this.heat, px, py));
            colour[0]! += (50 + colour[0]! * 0.8) * glow;
            colour[1]! += (12 + colour[1]! * 0.2) * glow;
          }
        }
        const to = (x + y * piece.width) * 4;
        for (let c = 0; c < 3; c++) out[to + c] = colour[c]! * light;
        out[to + 3] = 255;
      }
    return out;
  }

  /** Grass takes back the tops of rocks; their borders stay bare, so that nobody thinks of walking there. */
  private grown(x: number, y: number): boolean {
    if (this.map.look === 'cave' || this.map.look === 'scorched') return false;
    const far = ((x >> 1) & (SIDE - 1)) + ((y >> 1) & (SIDE - 1)) * SIDE;
    const near = (x & (SIDE - 1)) + (y & (SIDE - 1)) * SIDE;
    const inner = this.between(this.inner, x, y + OVER) + this.wobbleX[near]! * 1.6;
    if (this.isWhite) return inner + this.wobbleY[far]! * 2.4 > 0.9;
    return inner > 1.7 && this.wobbleY[far]! + this.wobbleX[near]! * 0.45 > 0;
  }

  private take(colour: Float32Array, name: TextureName, x: number, y: number): void {
    const { data } = this.textures[name];
    const at = ((x & (SIDE - 1)) + (y & (SIDE - 1)) * SIDE) * 4;
    colour[0] = data[at]!;
    colour[1] = data[at + 1]!;
    colour[2] = data[at + 2]!;
  }

  private water(
    colour: Float32Array,
    x: number,
    y: number,
    soil: Uint8Array,
    at: number,
    width: number,
  ): void {
    const w = (x & (SIDE - 1)) + (y & (SIDE - 1)) * SIDE;
    const sway = this.wobbleX[w]!;
    this.take(colour, 'bed', x + Math.round(sway * 10), y);
    const depth = smooth(0.2, 3.2, this.between(this.deep, x, y) + this.wobbleY[w]! * 0.8);
    const tint = tints[this.map.look] ?? [20, 62, 70];
    for (let c = 0; c < 3; c++)
      colour[c] = colour[c]! * (0.95 - depth * 0.75) + tint[c]! * (0.25 + depth * 0.75);
    // Long flat ripples that catch the sky.
    const r = (((x >> 1) + Math.round(sway * 30)) & (SIDE - 1)) + ((y * 3) & (SIDE - 1)) * SIDE;
    const ripple = smooth(0.1, 0.26, this.wobbleY[r]!);
    for (let c = 0; c < 3; c++) colour[c]! += ripple * [26, 36, 38][c]! * (0.5 + depth * 0.5);
    const edge = bank(soil, at, width, WATER, 15);
    if (edge > 0.12) {
      const k = 0.35 + 0.4 * (1 - edge);
      this.take(colour, this.isWhite ? 'sand' : 'path', x, y * 2);
      for (let c = 0; c < 3; c++) colour[c]! *= k;
    } else if (edge > 0) for (let c = 0; c < 3; c++) colour[c] = colour[c]! * 0.6 + 90;
    else if (soil[at + width * 3] !== WATER || soil[at + 4] !== WATER || soil[at - 4] !== WATER)
      for (let c = 0; c < 3; c++) colour[c] = colour[c]! * 0.75 + 42;
  }

  /** Lifts rock and walls: their tops move up the picture, and their fronts show below. */
  private raised(soil: Uint8Array, { x: left, y: upper, width, height }: Piece) {
    const count = width * height;
    /** 1 rock face, 2 wall face, 3 rock top, 4 wall top. */
    const top = new Uint8Array(count);
    const high = new Uint8Array(count);
    const edge = new Uint8Array(count);
    const { rock, wall } = relief[this.map.look];
    const base = new Uint8Array(height);
    const lift = new Float32Array(height).fill(1);
    for (let x = 0; x < width; x++) {
      const px = left + x;
      const merlon = this.map.look !== 'cave' && ((px % 30) + 30) % 30 < 17 ? 9 : 0;
      const tall = [0, Math.round(rock + this.wobbleX[px & (SIDE - 1)]! * 26), wall + merlon];
      if (this.isWhite) {
        dropThin(soil, x, width, height);
        this.taper(lift, soil, x, { x: left, y: upper, width, height });
      }
      // What is left of each rock or wall when its back makes room for its height.
      let from = -1000;
      for (let y = 0; y < height; y++) {
        const k = soil[x + y * width]!;
        const type = k === ROCK ? 1 : k === WALL ? 2 : 0;
        if (!type) from = y + 1;
        const next = soil[x + Math.min(height - 1, y + 6) * width]!;
        const last = next !== ROCK && next !== WALL;
        base[y] = type && (y - from >= tall[type]! - OVER || last) ? type : 0;
      }
      for (const type of [1, 2]) {
        const full = tall[type]!;
        let last = -1;
        let ahead = 0;
        for (let y = 0; y < height; y++) {
          for (; ahead <= y + full && ahead < height; ahead++) if (base[ahead] === type) last = ahead;
          let h = full;
          if (this.isWhite) {
            last = Math.min(y + full, height - 1);
            while (last >= y && !(base[last] === type && last - y <= full * lift[last]!)) last--;
            h = Math.floor(full * lift[last]!);
          }
          if (last < y) continue;
          const at = x + y * width;
          const up = last - y;
          // What stands farther down the picture is in front.
          if (top[at] && high[at]! + (top[at]! > 2 ? 200 : 0) > up + (up === h ? 200 : 0)) continue;
          top[at] = up === h ? type + 2 : type;
          high[at] = up;
          edge[at] = up === h ? 0 : h - up;
        }
      }
      // How far a place on top lies from the front edge.
      let run = 0;
      for (let y = height - 1; y >= 0; y--) {
        const at = x + y * width;
        run = top[at]! > 2 ? run + 1 : 0;
        if (run) edge[at] = Math.min(255, run);
      }
    }
    const shadow = this.shadows(top, width, height);
    return { top, high, edge, shadow: this.isWhite ? softened(shadow, width) : shadow };
  }

  /** Ridges come down at their ends: the share of its height that each rock of a column has. */
  private taper(
    lift: Float32Array,
    soil: Uint8Array,
    x: number,
    { x: left, y: upper, width, height }: Piece,
  ): void {
    lift.fill(1);
    for (let y = 0, from = 0, deep = 0; y <= height; y++) {
      if (y < height && soil[x + y * width] === ROCK) {
        deep = Math.max(deep, this.between(this.inner, left + x, upper + y));
        continue;
      }
      // The piece may show only a part of it.
      if (y > from && from > 0 && y < height) lift.fill(smooth(0.1, 1.7, deep), from, y);
      from = y + 1;
      deep = 0;
    }
  }

  /** Light comes from the left: what stands high darkens the ground to its right and before its foot. */
  private shadows(top: Uint8Array, width: number, height: number): Float32Array {
    const out = new Float32Array(width * height);
    for (let y = 60; y < height - 60; y++)
      for (let x = 60; x < width; x++) {
        const at = x + y * width;
        if (top[at]) continue;
        let dark = 0;
        for (let k = 0; k < 6; k++) if (top[at - k * 9 - 3 + (k * 4 + 2) * width]) dark += 0.2;
        for (let k = 1; k <= 4; k++) if (top[at - k * 4 * width]) dark += 0.14;
        out[at] = Math.min(1, dark);
      }
    return out;
  }
}

/** 1 right under the northern bank, 0 beyond its reach. */
function bank(soil: Uint8Array, at: number, width: number, kind: number, reach: number): number {
  for (let d = 1; d <= reach + 3; d++)
    if (soil[at - d * width] !== kind) return d > reach ? 0.06 : 1 - d / (reach + 1);
  return 0;
}

/** Pixels of rock, down a column, below which it would stand there as a needle. */
const THIN = 40;

/** Covers slivers of rock in a column with the ground. */
function dropThin(soil: Uint8Array, x: number, width: number, height: number): void {
  for (let y = 0, from = 0; y <= height; y++) {
    if (y < height && soil[x + y * width] === ROCK) continue;
    if (y - from < THIN && from > 0 && y < height) {
      for (let at = from; at < y; at++) soil[x + at * width] = id('grass');
    }
    from = y + 1;
  }
}

function softened(values: Float32Array, width: number): Float32Array {
  let out = values;
  for (const step of [1, width, 1, width]) {
    const from = out;
    out = new Float32Array(from.length);
    for (let i = step * 4; i < from.length - step * 4; i++) {
      let sum = 0;
      for (let k = -4; k <= 4; k++) sum += from[i + k * step]!;
      out[i] = sum / 9;
    }
  }
  return out;
}
