import { createCanvas, loadImage } from '@napi-rs/canvas';
import { pack } from '../../art/paint/crop';
import { encode } from '../../art/paint/encode';
import { SourceError } from '../Output';
import { type Markup, readMarkup } from './markup';

/** Pictures are drawn at twice their size, for sharp edges on phones. */
const scale = 2;

export interface Sheet {
  picture: Uint8Array;
  /** Names, places and borders, in the form of an atlas file. */
  data: { frames: Record<string, object>; meta: object };
}

/** A picture of an SVG file, as a whole SVG of its own. */
export interface Shape {
  name: string;
  width: number;
  height: number;
  /** Edges that keep their size when it is stretched: at the sides, and above and below. */
  borders?: number[];
  svg: string;
}

/** Every group of an SVG file that has a `data-size`. */
export function shapesIn(file: string, text: string): Shape[] {
  const svg = readMarkup(file, text);
  const shared = new Map(
    svg.children
      .filter(({ name }) => name === 'defs')
      .flatMap((defs) => defs.children.map((def) => [def.attributes.get('id') ?? '', written(def)])),
  );
  return svg.children
    .filter(({ attributes }) => attributes.has('data-size'))
    .map((group) => {
      const [width, height] = sizeOf(file, group);
      const borders = group.attributes.get('data-borders')?.split(' ').map(Number);
      const drawing = group.children.map(written).join('');
      const head = `xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}"`;
      return {
        name: group.attributes.get('id') ?? '',
        width,
        height,
        ...(borders && { borders }),
        svg: `<svg ${head}><defs>${used(drawing, shared).join('')}</defs>${drawing}</svg>`,
      };
    });
}

/** How an atlas file tells the borders of a picture. */
export const bordersOf = ({ borders: [side = 0, top = side] = [] }: Pick<Shape, 'borders'>) =>
  side || top ? { borders: { left: side, right: side, top, bottom: top } } : {};

/** Packs the pictures of an SVG file into an atlas. */
export async function drawLooks(file: string, text: string, image: string): Promise<Sheet> {
  const shapes = shapesIn(file, text);
  const boxes = shapes.map((shape) => ({ width: shape.width * scale, height: shape.height * scale }));
  const { width, height, at } = pack(boxes, 4);
  const canvas = createCanvas(width, height);
  const context = canvas.getContext('2d');
  const frames: Record<string, object> = {};
  for (const [i, shape] of shapes.entries()) {
    const [x, y] = at[i] ?? [0, 0];
    context.drawImage(await loadImage(Buffer.from(shape.svg)), x, y);
    frames[shape.name] = {
      frame: { x, y, w: shape.width * scale, h: shape.height * scale },
      ...bordersOf(shape),
    };
  }
  return { picture: await encode(canvas, 84), data: { frames, meta: { image, scale } } };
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
