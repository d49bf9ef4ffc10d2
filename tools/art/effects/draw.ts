/** Draws the animation sheet of an effect. */
import { createCanvas } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { toPicture } from '../paint/canvas';
import { crop } from '../paint/crop';
import { drawSheet, modelPath } from '../paint/sheet';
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

export const effectPath = (id: string): string => (/^\d+$/.test(id) ? modelPath(id) : id);

function paintEffect({ kind, colors }: Omit<EffectInput, 'id'>): Picture[] {
  const effect: Effect = effects[kind];
  return Array.from({ length: effect.frames }, (_, i) => {
    const canvas = createCanvas(WIDTH, HEIGHT);
    effect.paint(new Brush(canvas.getContext('2d'), WIDTH / 2, FEET), i / effect.frames, colors);
    return toPicture(canvas);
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
export function drawEffect(input: EffectInput | ClipInput): Promise<Drawing> {
  if ('path' in input) return drawClip(input);
  const { id } = input;
  const { rate } = effects[input.kind];
  const pictures = paintEffect(input);
  const isOfPage = effectPath(id) === id;
  const actions = { 1: { rate, directions: { 4: isOfPage ? pictures.map(onBlack) : pictures } } };
  return drawSheet({ path: effectPath(id), rate, actions, originX: WIDTH / 2, originY: FEET, quality: 68 });
}
