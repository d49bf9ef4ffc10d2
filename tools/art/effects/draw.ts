/** Draws the animation sheet of an effect. */
import { createCanvas } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { toPicture } from '../paint/canvas';
import { crop } from '../paint/crop';
import { drawSheet, figurePaths, modelPath } from '../paint/sheet';
import type { Picture } from '../solid/scene';
import { Brush } from './brush';
import { type ClipInput, drawClip } from './clips';
import { effects } from './kinds';
import type { Colors, Effect } from './pieces';

export interface EffectInput {
  /** A model number, or a path of its own. */
  id: string;
  kind: keyof typeof effects;
  colors: Colors;
}

const WIDTH = 300;
const HEIGHT = 360;
const FEET = 270;
/** Light is soft: twice the size is sharp, and fewer steps between clear and solid make a smaller file. */
const IN_WINDOWS = { fine: 2, step: 4, quality: 50 };
const IN_WORLD = { fine: 1, step: 1, quality: 68 };

const isOfPage = (id: string): boolean => !/^\d+$/.test(id);

/** What is drawn of an effect: a sheet for the world, and a large one if windows show it. */
export function effectPaths({ id, kind }: Pick<EffectInput, 'id' | 'kind'>): string[] {
  if (isOfPage(id)) return [id];
  const { inWindows }: Effect = effects[kind];
  return inWindows ? figurePaths(id) : [modelPath(id)];
}

function paintEffect({ kind, colors }: EffectInput, { fine, step }: typeof IN_WORLD): Picture[] {
  const effect: Effect = effects[kind];
  return Array.from({ length: effect.frames }, (_, i) => {
    const canvas = createCanvas(WIDTH * fine, HEIGHT * fine);
    const g = canvas.getContext('2d');
    g.scale(fine, fine);
    effect.paint(new Brush(g, WIDTH / 2, FEET), i / effect.frames, colors);
    const picture = toPicture(canvas);
    for (let i = 3; i < picture.data.length; i += 4)
      picture.data[i] = Math.round(picture.data[i]! / step) * step;
    return picture;
  });
}

/** The login page adds the light of its clips to what lies behind: the same on black takes a tenth of the room. */
function onBlack(picture: Picture): Picture {
  const cut = crop(picture);
  for (let i = 0; i < cut.data.length; i += 4) {
    const alpha = cut.data[i + 3]! / 255;
    for (let part = i; part < i + 3; part++) cut.data[part]! *= alpha;
    cut.data[i + 3] = 255;
  }
  return cut;
}

/** An effect of the world, or a clip of windows. */
export async function drawEffect(input: EffectInput | ClipInput): Promise<Drawing> {
  if ('path' in input) return drawClip(input);
  const { rate } = effects[input.kind];
  const sheets = effectPaths(input).map((path, i) => {
    const size = i ? IN_WINDOWS : IN_WORLD;
    const { fine, quality } = size;
    const pictures = paintEffect(input, size);
    const actions = { 1: { rate, directions: { 4: isOfPage(input.id) ? pictures.map(onBlack) : pictures } } };
    const [originX, originY] = [(WIDTH / 2) * fine, FEET * fine];
    return drawSheet({ path, rate, actions, originX, originY, quality, ...(fine > 1 && { fine }) });
  });
  return (await Promise.all(sheets)).flat();
}
