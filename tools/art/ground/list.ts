/** The drawing jobs of the maps: what is shared by those of one look first, then the ground, piece by piece. */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { FLOOR, floorAtlases } from '../../content/cells';
import { readMaps, type ThingKind, type WorldMap } from '../../content/maps';
import type { Output } from '../../content/Output';
import { fileOf, isDrawn, type Job, readDrawing } from '../jobs';
import type { Workshop } from '../Workshop';
import type { GroundInput } from './draw';
import { CELL_X, CELL_Y, type Piece } from './terrain';
import type { LookName } from './textures';

/**
 * Both are multiples of the tile size in draw.ts, 512 by 256, so each piece starts on a tile
 * border. Keep that when changing them.
 */
const WIDE = 2048;
const HIGH = 1024;

/**
 * Cuts the map row by row; the last piece of a row or column takes what is left. A width of 3000
 * gives pieces of 2048 and 952.
 */
function pieces({ columns, rows }: WorldMap, wide = WIDE, high = HIGH): Piece[] {
  const [width, height] = [columns * CELL_X, rows * CELL_Y];
  const out: Piece[] = [];
  for (let y = 0; y < height; y += high)
    for (let x = 0; x < width; x += wide)
      out.push({ x, y, width: Math.min(wide, width - x), height: Math.min(high, height - y) });
  return out;
}

const jobOf = (input: GroundInput, makes: string[]): Job => ({ painter: 'ground', input, makes });
/**
 * These are beginnings of paths: tiles lie in the first folder, and the second gets its ending
 * when the mini-map is written.
 */
const tilesOf = ({ id }: WorldMap): string[] => [
  `resource/assets/map/${id}/`,
  `resource/assets/minimap/${id}`,
];

/** The files of what maps of a look share. */
interface Shared {
  textures: string;
  stamps: [ThingKind, string][];
}

/** Draws the maps of which all `isWanted`. Gives the paths of the others. */
export async function buildGround(
  put: Output['file'],
  shop: Workshop,
  isWanted: (job: Job) => boolean,
): Promise<string[]> {
  const maps = readMaps();
  // The shared jobs are made once for each look, and all its maps refer to the same ones.
  const looks = new Map(
    [...new Set(maps.map(({ look }) => look))].map((look) => [look, sharedJobs(look, maps)]),
  );
  const left = await Promise.all(
    maps.map(async (map) => {
      const parts = looks.get(map.look)!;
      const shared = sharedFiles(parts);
      const places = pieces(map);
      const tiles = places.map((piece) => jobOf({ make: 'piece', map, piece, ...shared }, tilesOf(map)));
      const cells = cellJobs(map, shared).map((input) =>
        jobOf(
          input,
          ['Tiles/', 'smtiles/', 'Objects/'].map((kind) => `resource/assets/${kind}`),
        ),
      );
      // Pieces must stay in front: below, the index of a drawn file is also used to find its
      // place.
      const jobs = [...tiles, ...cells];
      // A map is drawn whole or not at all. One unwanted job is enough to hand back the paths of
      // all its jobs.
      if (!jobs.every(isWanted)) return jobs.flatMap(({ makes }) => makes);
      // The files of the look must exist before the pieces, which load them while drawing. If all
      // jobs of the map are already drawn, nobody reads them and this is skipped.
      if (!jobs.every(isDrawn)) await shop.draw(parts);
      const drawn = await shop.draw(jobs);
      // The size follows the same sixth as MINI in draw.ts: 30 rows give 160 pixels. The divisions
      // by 6 below must change with it.
      const mini = createCanvas(Math.round(map.columns * 8), Math.round((map.rows * 32) / 6));
      const g = mini.getContext('2d');
      for (const [i, file] of drawn.entries())
        for (const [path, content] of readDrawing(file)) {
          // Undefined for atlas jobs that come after the last piece. It is only read for 'mini',
          // which only pieces give.
          const piece = places[i]!;
          if (path !== 'mini') put(path, content);
          else
            g.drawImage(
              await loadImage(Buffer.from(content)),
              piece.x / 6,
              piece.y / 6,
              piece.width / 6,
              piece.height / 6,
            );
        }
      put(`resource/assets/minimap/${map.id}.jpg`, await mini.encode('jpeg', 56));
      return [];
    }),
  );
  // Maps with atlases name the same folders, so doubles are dropped.
  return [...new Set(left.flat())];
}

/** The textures of a look first, then a job for each kind of thing. */
function sharedJobs(look: LookName, maps: readonly WorldMap[]): Job[] {
  // Kinds are gathered from all maps of the look, not from one, because the maps share the
  // resulting files.
  const own = maps.filter((map) => map.look === look);
  const kinds = new Set(own.flatMap(({ things }) => things.map(({ kind }) => kind)));
  const inputs: GroundInput[] = [
    { make: 'textures', look },
    ...Array.from(kinds, (kind) => ({ make: 'stamps' as const, look, kind })),
  ];
  return inputs.map((input) => jobOf(input, own.flatMap(tilesOf)));
}

/**
 * Relies on the order in sharedJobs: textures first, then nothing but stamps, which is what makes
 * the cast to a kind hold.
 */
function sharedFiles([textures, ...stamps]: Job[]): Shared {
  return {
    textures: fileOf(textures!),
    stamps: stamps.map((job) => [(job.input as { kind: ThingKind }).kind, fileOf(job)]),
  };
}

/** The atlases of a map that is put together from cells. */
function cellJobs(map: WorldMap, shared: Shared): GroundInput[] {
  const { area, look } = map;
  // Without an area a map has no atlases and needs only its pieces.
  if (area === undefined) return [];
  // Cells along one side of a floor atlas. Pieces are cut to this size, so each fills one atlas.
  const side = FLOOR.cells * FLOOR.across;
  return [
    ...pieces(map, side * CELL_X, side * CELL_Y).map((piece) => {
      const [column, row] = [piece.x / CELL_X / side, piece.y / CELL_Y / side];
      // Each atlas takes FLOOR.across squared numbers, and atlases count row by row. If
      // floorAtlases gave 2 and FLOOR.across were 4, column 1 in row 1 would start at (2 + 1) * 16
      // = 48.
      const first = (row * floorAtlases(map) + column) * FLOOR.across ** 2;
      return { make: 'floor' as const, area, first, map, piece, ...shared };
    }),
    { make: 'objects', area, look, stamps: shared.stamps },
    { make: 'waves', area, look },
  ];
}
