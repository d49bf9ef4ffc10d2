/** The ground of a piece of a map with all that lies on it, and the things that stand there. */
import { type ThingKind, type ThingShape, thingShapes, type WorldMap } from '../../content/maps';
import type { Drawing } from '../jobs';
import { put } from '../paint/canvas';
import { chance } from '../paint/noise';
import type { Texture } from './carving';
import { fallenLeaves, growth } from './growth';
import { type Stamp, stamp } from './stamps';
import { CELL_X, CELL_Y, type Piece, Terrain } from './terrain';
import type { TextureName } from './textures';
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';
import { deserialize } from 'node:v8';

/** A piece of a map, and the files of what its look shares with others. */
export interface LandInput {
  map: WorldMap;
  piece: Piece;
  textures: string;
  stamps: [ThingKind, string][];
}

/**
 * Here left and top are the stamp's origin within the piece, near the middle of the footprint and
 * not the corner of the picture. They may be negative or beyond the piece.
 */
interface Placed extends Stamp {
  left: number;
  top: number;
}

/** What an earlier job has drawn for others to use. */
export const load = (file: string): unknown =>
  deserialize((deserialize(readFileSync(file)) as Drawing)[0]![1]);

/**
 * Both caches live as long as the process, so pieces drawn one after another don't load the same
 * files again.
 */
const terrains = new Map<string, Terrain>();
const known = new Map<string, Stamp[]>();

export function land({ map, piece, textures, stamps }: LandInput): { canvas: Canvas; placed: Placed[] } {
  // Maps of one look share the textures file, so the map's id must be in the key too.
  const key = `${textures} ${map.id}`;
  let terrain = terrains.get(key);
  if (!terrain) {
    // Only the latest terrain is kept. Pieces of one map in a row reuse it; switching between maps
    // builds it anew each time.
    terrains.clear();
    terrains.set(key, (terrain = new Terrain(map, load(textures) as Record<TextureName, Texture>)));
  }
  const canvas = createCanvas(piece.width, piece.height);
  const g = canvas.getContext('2d');
  put(g, { width: piece.width, height: piece.height, data: terrain.paint(piece) }, 0, 0);
  growth(g, map, piece);
  const of = new Map(stamps);
  const placed = map.things.flatMap(({ kind, x, y }) => {
    // Each kind on the map needs an entry in stamps; sharedJobs sees to that by collecting the
    // kinds of all maps of the look.
    const file = of.get(kind)!;
    let list = known.get(file);
    if (!list) known.set(file, (list = load(file) as Stamp[]));
    const { footprint, growths }: ThingShape = thingShapes[kind];
    // The choice hangs on the thing's cell alone, so a thing that crosses a border looks the same
    // in both pieces. A chance of 0.6 with four stamps takes number 2.
    const { picture, shadow } = list[Math.floor(chance(x, y, 9) * list.length)]!;
    const single = footprint.length === 1 && footprint[0]!.length === 1;
    // Only things of a single cell that have growths leave the middle, by at most 7 pixels each
    // way; whatever has a larger footprint stays exactly on it.
    const sway = (seed: number) => (single && growths ? Math.round((chance(x, y, seed) - 0.5) * 14) : 0);
    const left = (x + footprint[0]!.length / 2) * CELL_X - piece.x + sway(1);
    const top = (y + footprint.length / 2) * CELL_Y - piece.y + sway(2);
    // The shadow is tested as well, because it may fall into the piece while the thing itself
    // stands outside.
    const near = [picture, shadow].some(
      (p) =>
        left + p.left! < piece.width &&
        left + p.left! + p.width > 0 &&
        top + p.top! < piece.height &&
        top + p.top! + p.height > 0,
    );
    return near ? [{ picture, shadow, left, top }] : [];
  });
  // Leaves come before the shadows, so that they are shaded like the ground they lie on. The
  // pictures of the things are left to the caller.
  if (map.look === 'meadow') fallenLeaves(g, map, piece);
  for (const { shadow, left, top } of placed) stamp(g, shadow, left, top);
  return { canvas, placed };
}
