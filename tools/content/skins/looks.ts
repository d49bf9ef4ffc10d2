import { createCanvas, loadImage } from '@napi-rs/canvas';
import { pack } from '../../art/paint/crop';
import { SourceError } from '../Output';

/** Pictures are drawn at twice their size, for sharp edges on phones. */
const scale = 2;

interface Look {
  name: string;
  width: number;
  height: number;
  borders: number[] | undefined;
  drawing: string;
}

export interface Sheet {
  png: Uint8Array;
  /** Names, places and borders, in the form of an atlas file. */
  data: { frames: Record<string, object>; meta: object };
}

/** Draws every marked group of an SVG file as a picture of its own, and packs them into an atlas. */
export async function drawLooks(file: string, svg: string, image: string): Promise<Sheet> {
  const defs = /<defs>[\s\S]*?<\/defs>/.exec(svg)?.[0] ?? '';
  const looks = [...groups(file, svg.replace(defs, ''))];
  const { width, height, at } = pack(
    looks.map((look) => ({ width: look.width * scale, height: look.height * scale })),
    4,
  );
  const canvas = createCanvas(width, height);
  const context = canvas.getContext('2d');
  const frames: Record<string, object> = {};
  for (const [i, look] of looks.entries()) {
    const [x, y] = at[i] ?? [0, 0];
    const [w, h] = [look.width * scale, look.height * scale];
    const source = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${look.width} ${look.height}">${defs}${look.drawing}</svg>`;
    context.drawImage(await loadImage(Buffer.from(source)), x, y);
    const [side = 0, top = side] = look.borders ?? [];
    frames[look.name] = {
      frame: { x, y, w, h },
      ...(look.borders && { borders: { left: side, right: side, top, bottom: top } }),
    };
  }
  return { png: canvas.toBuffer('image/png'), data: { frames, meta: { image, scale } } };
}

function* groups(file: string, svg: string): Generator<Look> {
  const opening = /<g id="([^"]+)" data-size="(\d+) (\d+)"(?: data-borders="([\d ]+)")?>/g;
  for (const match of svg.matchAll(opening)) {
    const [all, name = '', width, height, borders] = match;
    const start = match.index + all.length;
    const end = closingOf(svg, start);
    if (end < 0) throw new SourceError(file, name, 'the group is never closed');
    yield {
      name,
      width: Number(width),
      height: Number(height),
      borders: borders?.split(' ').map(Number),
      drawing: svg.slice(start, end),
    };
  }
}

/** Where the group ends that holds this place. */
function closingOf(svg: string, start: number): number {
  let depth = 1;
  for (const tag of svg.slice(start).matchAll(/<g[\s>]|<\/g>/g)) {
    depth += tag[0] === '</g>' ? -1 : 1;
    if (depth === 0) return start + tag.index;
  }
  return -1;
}
