/**
 * How a map that is put together from cells numbers its pictures: the grid file names them by these numbers, and the
 * atlases hold them under the same ones.
 */
import { chance } from '../art/paint/noise';
import { type ThingKind, type ThingShape, thingShapes, type WorldMap } from './maps';

/** A floor picture covers so many cells each way; so many pictures each way make an atlas. */
export const FLOOR = { cells: 4, across: 10 } as const;
/** Open water has ripples of several kinds. */
export const WAVES = { kinds: 12, frames: 8 } as const;
/** Snow glitters on a share of its cells. */
export const GLINT = { frames: 6, share: 0.03 } as const;
/** The highest bit of an object's frames asks for light. */
const LIGHT = 0x80;

const shapes: Readonly<Record<ThingKind, ThingShape>> = thingShapes;
export const kinds = Object.keys(thingShapes) as ThingKind[];
/** The growths of a kind of thing, each with the frames of its movement. */
const pictures = ({ growths = 1, frames = 1 }: ThingShape): number => growths * frames;

export const objectImage = (kind: ThingKind): number =>
  kinds.slice(0, kinds.indexOf(kind)).reduce((sum, other) => sum + pictures(shapes[other]), 0);
export const glintImage = kinds.reduce((sum, kind) => sum + pictures(shapes[kind]), 0);

/** Atlases of floor pictures lie side by side over the map, row after row. */
export const floorAtlases = ({ columns }: WorldMap): number =>
  Math.ceil(columns / FLOOR.cells / FLOOR.across);

export interface CellPictures {
  /** -1 for none. */
  floor: number;
  small: number;
  object: number;
  frames: number;
  tick: number;
}

/** What each cell of a map shows, row after row. */
export function* cellPictures(map: WorldMap): Generator<CellPictures> {
  const standing = new Map(
    map.things.map((thing) => {
      const foot = thing.y + shapes[thing.kind].footprint.length - 1;
      return [foot * map.columns + thing.x, thing];
    }),
  );
  for (let y = 0; y < map.rows; y++) {
    for (let x = 0; x < map.columns; x++) {
      const thing = standing.get(y * map.columns + x);
      const still = { floor: floorImage(map, x, y), small: -1, object: -1, frames: 0, tick: 0 };
      if (thing) yield { ...still, ...standingPicture(thing) };
      else if (isOpenWater(map, x, y)) yield { ...still, ...ripples(x, y) };
      else if (glitters(map, x, y))
        yield { ...still, object: glintImage, frames: GLINT.frames | LIGHT, tick: 1 + ((x + y) % 3) };
      else yield still;
    }
  }
}

function floorImage(map: WorldMap, x: number, y: number): number {
  const { cells, across } = FLOOR;
  if (x % cells || y % cells) return -1;
  const [column, row] = [x / cells, y / cells];
  const atlas = Math.floor(row / across) * floorAtlases(map) + Math.floor(column / across);
  return atlas * across ** 2 + (row % across) * across + (column % across);
}

function standingPicture({ kind, x, y }: WorldMap['things'][number]) {
  const { growths = 1, frames = 0 } = shapes[kind];
  return { object: objectImage(kind) + Math.floor(chance(x, y, 9) * growths), frames };
}

const ripples = (x: number, y: number) => ({
  small: Math.floor(chance(x, y, 33) * WAVES.kinds) * WAVES.frames,
  frames: WAVES.frames,
  tick: 1 + Math.floor(chance(x, y, 35) * 2),
});

/** Near the banks they would run over them. */
function isOpenWater({ ground }: WorldMap, x: number, y: number): boolean {
  return [-1, 0, 1].every((dy) => [-1, 0, 1].every((dx) => ground[y + dy]?.[x + dx] === 'water'));
}

const glitters = ({ look, ground }: WorldMap, x: number, y: number): boolean =>
  look === 'snow' && ground[y]![x] === 'grass' && chance(x, y, 31) < GLINT.share;
