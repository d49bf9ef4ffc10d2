import { readdirSync, readFileSync } from 'node:fs';
import { SourceError } from './Output';

/**
 * A map's source, `content/maps/<map id>.json`: what the ground is made of and what stands on it. Its NPCs and monsters
 * are rows of the tables `mapnpc` and `mongen`, its name and rules the row of `map`.
 */
export interface MapSource {
  /** Colours, light and weather of the whole map. */
  look: 'town' | 'meadow' | 'cave' | 'scorched' | 'snow';
  /**
   * Set for a map that is put together from cells: the area whose atlases hold its pictures, as `atlasSplits` numbers them.
   * Its row of `map` names its grid file in `fmap`.
   */
  area?: number;
  /** A text a row, a character a cell (48 by 32 pixels): one of `grounds`, or of `marks` for what fits on one cell. */
  cells: string[];
  /** Larger things, each by the upper left cell of its footprint. */
  things: { kind: ThingKind; x: number; y: number }[];
  /** Where nobody can be attacked. */
  safe: Area[];
  /** Areas that take whoever steps on them to a row of the table `deliver`. */
  gates: (Area & { deliver: number })[];
}

/** A rectangle of cells. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const grounds = {
  '.': { kind: 'grass', blocked: false },
  ',': { kind: 'flowers', blocked: false },
  ':': { kind: 'path', blocked: false },
  '=': { kind: 'flagstones', blocked: false },
  _: { kind: 'sand', blocked: false },
  '%': { kind: 'ash', blocked: false },
  '-': { kind: 'planks', blocked: false },
  '~': { kind: 'water', blocked: true },
  '!': { kind: 'lava', blocked: true },
  '^': { kind: 'rock', blocked: true },
  '#': { kind: 'wall', blocked: true },
  ' ': { kind: 'void', blocked: true },
} as const;
export type Ground = (typeof grounds)[keyof typeof grounds]['kind'];

/** Things that stand on a single cell. The ground under them is that of most cells around. */
export const marks = {
  T: 'tree',
  P: 'pine',
  B: 'bamboo',
  D: 'deadTree',
  b: 'bush',
  o: 'boulder',
  i: 'pillar',
  l: 'lantern',
  f: 'fence',
  g: 'gravestone',
  t: 'brazier',
  x: 'bones',
} as const satisfies Record<string, ThingKind>;

export interface ThingShape {
  /** The cells it stands on: "#" blocked, "." free to walk. */
  footprint: string[];
  /** Cells that its picture rises above the footprint, hiding who walks there. */
  rise: number;
  /** Cells by which the risen part is wider than the footprint, on each side. */
  spread: number;
  /** It has so broad a roof that who walked behind it would seem to stand on that: nobody does. */
  roofed?: boolean;
  /** How many different ones there are; 1 unless told. */
  growths?: number;
  /** Pictures of its movement, on maps that are put together from cells. */
  frames?: number;
}

export const thingShapes = {
  tree: { footprint: ['#'], rise: 3, spread: 1, growths: 4 },
  pine: { footprint: ['#'], rise: 4, spread: 1, growths: 3 },
  bamboo: { footprint: ['#'], rise: 3, spread: 0, growths: 3 },
  deadTree: { footprint: ['#'], rise: 3, spread: 1, growths: 4 },
  bush: { footprint: ['#'], rise: 0, spread: 0, growths: 4 },
  boulder: { footprint: ['#'], rise: 0, spread: 0, growths: 4 },
  pillar: { footprint: ['#'], rise: 3, spread: 0 },
  lantern: { footprint: ['#'], rise: 2, spread: 0 },
  fence: { footprint: ['#'], rise: 0, spread: 0 },
  gravestone: { footprint: ['#'], rise: 1, spread: 0, growths: 3 },
  brazier: { footprint: ['#'], rise: 1, spread: 0, frames: 6 },
  bones: { footprint: ['.'], rise: 0, spread: 0 },
  house: { footprint: ['######', '######', '######'], rise: 3, spread: 0, roofed: true },
  inn: { footprint: ['########', '########', '########', '########'], rise: 4, spread: 0, roofed: true },
  hall: {
    footprint: ['############', '############', '############', '############'],
    rise: 5,
    spread: 0,
    roofed: true,
  },
  pagoda: { footprint: ['####', '####', '####'], rise: 8, spread: 0 },
  tent: { footprint: ['####', '####'], rise: 2, spread: 0 },
  stall: { footprint: ['###'], rise: 2, spread: 0, growths: 3 },
  cart: { footprint: ['##'], rise: 1, spread: 0 },
  well: { footprint: ['##', '##'], rise: 1, spread: 0 },
  statue: { footprint: ['##', '##'], rise: 3, spread: 0 },
  altar: { footprint: ['####', '####'], rise: 1, spread: 0 },
  /** An arch to walk through. */
  arch: { footprint: ['#....#'], rise: 4, spread: 0 },
  caveMouth: { footprint: ['##..##'], rise: 3, spread: 0 },
  skull: { footprint: ['####', '####'], rise: 2, spread: 0 },
  crystal: { footprint: ['##'], rise: 3, spread: 0 },
} as const satisfies Record<string, ThingShape>;
export type ThingKind = keyof typeof thingShapes;

/** A map as it is drawn, packed and played on. */
export interface WorldMap {
  id: number;
  look: MapSource['look'];
  area?: number;
  columns: number;
  rows: number;
  /** By row, then column; under things too. */
  ground: Ground[][];
  /** Everything that stands there, the farther things first. */
  things: MapSource['things'];
  /** A byte a cell, row after row: 1 blocked, 2 behind something, 4 safe. */
  cells: Uint8Array;
  gates: MapSource['gates'];
}

const folder = 'content/maps';

export function readMaps(): WorldMap[] {
  return readdirSync(folder)
    .filter((name) => name.endsWith('.json'))
    .map((name) => {
      const file = `${folder}/${name}`;
      let source: MapSource;
      try {
        source = JSON.parse(readFileSync(file, 'utf8')) as MapSource;
      } catch (error) {
        throw new SourceError(file, '', String(error));
      }
      return buildMap(Number.parseInt(name, 10), source, file);
    });
}

export function buildMap(id: number, source: MapSource, file = `map ${id}`): WorldMap {
  const rows = source.cells.length;
  const columns = source.cells[0]?.length ?? 0;
  const cells = new Uint8Array(columns * rows);
  const inside = (x: number, y: number) => x >= 0 && y >= 0 && x < columns && y < rows;
  const mark = (x: number, y: number, flag: number) => {
    if (inside(x, y)) cells[y * columns + x]! |= flag;
  };

  const things: MapSource['things'] = [...source.things];
  const ground = source.cells.map((line, y) => {
    if (line.length !== columns)
      throw new SourceError(file, `cells, row ${y}`, `${line.length} cells instead of ${columns}`);
    return Array.from(line, (sign, x): Ground | undefined => {
      if (sign in marks) {
        things.push({ kind: marks[sign as keyof typeof marks], x, y });
        return undefined;
      }
      const kind = grounds[sign as keyof typeof grounds];
      if (!kind) throw new SourceError(file, `cells, row ${y}, column ${x}`, `nothing is called "${sign}"`);
      if (kind.blocked) mark(x, y, 1);
      return kind.kind;
    });
  });

  for (const [i, { kind, x, y }] of things.entries()) {
    const shape: ThingShape | undefined = thingShapes[kind];
    if (!shape) throw new SourceError(file, `things, ${i + 1}`, `there is no "${kind}"`);
    const width = shape.footprint[0]!.length;
    if (!inside(x, y) || !inside(x + width - 1, y + shape.footprint.length - 1))
      throw new SourceError(file, `things, ${i + 1}`, `${kind} at ${x}, ${y} stands outside the map`);
    shape.footprint.forEach((line, dy) => {
      for (let dx = 0; dx < width; dx++) if (line[dx] === '#') mark(x + dx, y + dy, 1);
    });
    for (let dy = 1; dy <= shape.rise; dy++)
      for (let dx = -shape.spread; dx < width + shape.spread; dx++)
        mark(x + dx, y - dy, shape.roofed ? 3 : 2);
  }
  for (const area of source.safe) for (const [x, y] of cellsOf(area)) mark(x, y, 4);
  for (const gate of source.gates)
    if (!cellsOf(gate).some(([x, y]) => inside(x, y) && !(cells[y * columns + x]! & 1)))
      throw new SourceError(file, `gate to ${gate.deliver}`, 'nobody can step there');

  const foot = (thing: MapSource['things'][number]) => thing.y + thingShapes[thing.kind].footprint.length;
  return {
    id,
    look: source.look,
    ...(source.area !== undefined && { area: source.area }),
    columns,
    rows,
    ground: ground.map((line, y) => line.map((kind, x) => kind ?? groundAround(ground, x, y))),
    things: things.sort((a, b) => foot(a) - foot(b) || a.x - b.x),
    cells,
    gates: source.gates,
  };
}

export function cellsOf(area: Area): [x: number, y: number][] {
  return Array.from({ length: area.width * area.height }, (_, i) => [
    area.x + (i % area.width),
    area.y + Math.floor(i / area.width),
  ]);
}

const solid = new Set<Ground>(Object.values(grounds).flatMap(({ kind, blocked }) => (blocked ? kind : [])));

/** What most of the nearest plain cells that can be walked on are made of. */
function groundAround(ground: (Ground | undefined)[][], x: number, y: number): Ground {
  for (let reach = 1; reach < 20; reach++) {
    const counts = new Map<Ground, number>();
    for (const line of ground.slice(Math.max(0, y - reach), y + reach + 1))
      for (const kind of line.slice(Math.max(0, x - reach), x + reach + 1))
        if (kind && !solid.has(kind)) counts.set(kind, (counts.get(kind) ?? 0) + 1);
    const [most] = [...counts].sort((a, b) => b[1] - a[1]);
    if (most) return most[0];
  }
  return 'grass';
}
