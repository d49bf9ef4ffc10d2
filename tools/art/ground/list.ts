/** The drawing jobs of the maps: what is shared by those of one look first, then the ground, piece by piece. */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { readMaps, type WorldMap } from '../../content/maps';
import type { Output } from '../../content/Output';
import { readDrawing, runJobs } from '../jobs';
import type { GroundInput } from './draw';
import type { Piece } from './terrain';

const WIDE = 2048;
const HIGH = 1024;

const pieces = ({ columns, rows }: WorldMap): Piece[] => {
  const [width, height] = [columns * 48, rows * 32];
  const out: Piece[] = [];
  for (let y = 0; y < height; y += HIGH)
    for (let x = 0; x < width; x += WIDE)
      out.push({ x, y, width: Math.min(WIDE, width - x), height: Math.min(HIGH, height - y) });
  return out;
};

const run = (inputs: GroundInput[]): Promise<string[]> =>
  runJobs(inputs.map((input) => ({ painter: 'ground', input })));

export async function buildGround(out: Output): Promise<void> {
  const maps = readMaps();
  const shared: GroundInput[] = [];
  for (const look of new Set(maps.map((m) => m.look))) {
    shared.push({ make: 'textures', look });
    const kinds = new Set(maps.filter((m) => m.look === look).flatMap((m) => m.things.map((t) => t.kind)));
    for (const kind of kinds) shared.push({ make: 'stamps', look, kind });
  }
  const files = await run(shared);
  const jobs = maps.flatMap((map) => {
    const own = shared.flatMap((s, i) =>
      s.make !== 'piece' && s.look === map.look ? [{ s, file: files[i]! }] : [],
    );
    const textures = own.find(({ s }) => s.make === 'textures')!.file;
    const stamps = own.flatMap(({ s, file }) =>
      s.make === 'stamps' ? [[s.kind, file] as [typeof s.kind, string]] : [],
    );
    return pieces(map).map((piece): GroundInput & { make: 'piece' } => ({
      make: 'piece',
      map,
      piece,
      textures,
      stamps,
    }));
  });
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
}
