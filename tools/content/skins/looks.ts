import { createCanvas, loadImage } from '@napi-rs/canvas';
import { pack } from '../../art/paint/crop';
import { SourceError } from '../Output';
import { type Markup, readMarkup } from './markup';

/** Pictures are drawn at twice their size, for sharp edges on phones. */
const scale = 2;

export interface Sheet {
  png: Uint8Array;
  /** Names, places and borders, in the form of an atlas file. */
  data: { frames: Record<string, object>; meta: object };
}

/** Draws every group of an SVG file that has a `data-size` as a picture of its own, and packs them into an atlas. */
export async function drawLooks(file: string, text: string, image: string): Promise<Sheet> {
  const svg = readMarkup(file, text);
  const shared = new Map(
    svg.children
      .filter(({ name }) => name === 'defs')
      .flatMap((defs) => defs.children.map((def) => [def.attributes.get('id') ?? '', written(def)])),
  );
  const looks = svg.children
    .filter(({ attributes }) => attributes.has('data-size'))
    .map((group) => ({
      name: group.attributes.get('id') ?? '',
      size: sizeOf(file, group),
      borders: group.attributes.get('data-borders')?.split(' ').map(Number),
      drawing: group.children.map(written).join(''),
    }));

  const boxes = looks.map(({ size: [width, height] }) => ({ width: width * scale, height: height * scale }));
  const { width, height, at } = pack(boxes, 4);
  const canvas = createCanvas(width, height);
  const context = canvas.getContext('2d');
  const frames: Record<string, object> = {};
  for (const [i, { name, size, borders, drawing }] of looks.entries()) {
    const [x, y] = at[i] ?? [0, 0];
    const [w, h] = [size[0] * scale, size[1] * scale];
    const head = `xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${size.join(' ')}"`;
    const source = `<svg ${head}><defs>${used(drawing, shared).join('')}</defs>${drawing}</svg>`;
    context.drawImage(await loadImage(Buffer.from(source)), x, y);
    const [side = 0, top = side] = borders ?? [];
    frames[name] = {
      frame: { x, y, w, h },
      ...(borders && { borders: { left: side, right: side, top, bottom: top } }),
    };
  }
  return { png: canvas.toBuffer('image/png'), data: { frames, meta: { image, scale } } };
}

function sizeOf(file: string, { attributes, line }: Markup): [width: number, height: number] {
  const [width = 0, height = 0] = (attributes.get('data-size') ?? '').split(' ').map(Number);
  if (!attributes.get('id')) throw new SourceError(file, `line ${line}`, 'a picture needs an id');
  if (!(width > 0 && height > 0)) throw new SourceError(file, `line ${line}`, 'data-size is like "60 40"');
  return [width, height];
}

/** The shared shapes and colours that a drawing needs, with those that they need. */
function used(drawing: string, shared: ReadonlyMap<string, string>): string[] {
  const needed = new Map<string, string>();
  const look = (text: string): void => {
    for (const [, id = ''] of text.matchAll(/#([\w-]+)["')]/g)) {
      const def = shared.get(id);
      if (!def || needed.has(id)) continue;
      needed.set(id, def);
      look(def);
    }
  };
  look(drawing);
  return [...needed.values()];
}

function written({ name, attributes, children }: Markup): string {
  const values = [...attributes].map(([key, value]) => ` ${key}="${value.replace(/[&"<]/g, escape)}"`);
  return `<${name}${values.join('')}>${children.map(written).join('')}</${name}>`;
}

const escape = (char: string): string => `&#${char.charCodeAt(0)};`;
