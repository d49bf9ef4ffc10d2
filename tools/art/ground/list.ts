/** The drawing jobs of the maps: what is shared by those of one look first, then the ground, piece by piece. */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { FLOOR, floorAtlases } from '../../content/cells';
import { readMaps, type ThingKind, type WorldMap } from '../../content/maps';
import type { Output } from '../../content/Output';
import { readDrawing, runJobs } from '../jobs';
import type { GroundInput } from './draw';
import { CELL_X, CELL_Y, type Piece } from './terrain';
import type { LookName } from './textures';

const WIDE = 2048;
const HIGH = 1024;

function pieces({ columns, rows }: WorldMap, wide = WIDE, high = HIGH): Piece[] {
  const [width, height] = [columns * CELL_X, rows * CELL_Y];
  const out: Piece[] = [];
  for (let y = 0; y < height; y += high)
    for (let x = 0; x < width; x += wide)
      out.push({ x, y, width: Math.min(wide, width - x), height: Math.min(high, height - y) });
  return out;
}

const run = (inputs: GroundInput[]): Promise<string[]> =>
  runJobs(inputs.map((input) => ({ painter: 'ground', input })));

/** The files of what maps of a look share. */
interface Shared {
  textures: string;
  stamps: [ThingKind, string][];
}

export async function buildGround(out: Output): Promise<void> {
  const maps = readMaps();
  const shared = await drawShared(maps);
  const jobs = maps.flatMap((map) =>
    pieces(map).map((piece) => ({ make: 'piece' as const, map, piece, ...shared.get(map.look)! })),
  );
  const drawn = await run(jobs);
  for (const map of maps) {
    const mini = createCanvas(Math.round(map.columns * 8), Math.round((map.rows * 32) / 6));
    const g = mini.getContext('2d');
    for (const [i, { map: own, piece }] of jobs.entries()) {
      if (own !== map) continue;
      for (const [path, content] of readDrawing(drawn[i]!).files)
        if (path === 'mini')
          g.drawImage(
            await loadImage(Buffer.from(content)),
            piece.x / 6,
            piece.y / 6,
            piece.width / 6,
            piece.height / 6,
          );
        else out.file(path, content);
    }
    out.file(`resource/assets/minimap/${map.id}.jpg`, await mini.encode('jpeg', 84));
  }
  const cells = await run(maps.flatMap((map) => cellJobs(map, shared.get(map.look)!)));
  for (const file of cells) for (const [path, content] of readDrawing(file).files) out.file(path, content);
}

async function drawShared(maps: readonly WorldMap[]): Promise<Map<LookName, Shared>> {
  const looks = [...new Set(maps.map(({ look }) => look))].map((look) => {
    const own = maps.filter((map) => map.look === look);
    return { look, kinds: [...new Set(own.flatMap(({ things }) => things.map(({ kind }) => kind)))] };
  });
  const inputs = looks.flatMap(({ look, kinds }): GroundInput[] => [
    { make: 'textures', look },
    ...kinds.map((kind) => ({ make: 'stamps' as const, look, kind })),
  ]);
  const files = await run(inputs);
  return new Map(
    looks.map(({ look, kinds }) => {
      const [textures, ...stamps] = files.splice(0, kinds.length + 1);
      return [look, { textures: textures!, stamps: kinds.map((kind, i) => [kind, stamps[i]!]) }];
    }),
  );
}

/** The atlases of a map that is put together from cells. */
function cellJobs(map: WorldMap, shared: Shared): GroundInput[] {
  const { area, look } = map;
  if (area === undefined) return [];
  const side = FLOOR.cells * FLOOR.across;
  return [
    ...pieces(map, side * CELL_X, side * CELL_Y).map((piece) => {
      const [column, row] = [piece.x / CELL_X / side, piece.y / CELL_Y / side];
      const first = (row * floorAtlases(map) + column) * FLOOR.across ** 2;
      return { make: 'floor' as const, area, first, map, piece, ...shared };
    }),
    { make: 'objects', area, look, stamps: shared.stamps },
    { make: 'waves', area, look },
  ];
}
