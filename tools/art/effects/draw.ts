/** Draws the animation sheet of an effect. */
import { createCanvas } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { toPicture } from '../paint/canvas';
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

/** An effect of the world, or a clip of windows. */
export function drawEffect(input: EffectInput | ClipInput): Promise<Drawing> {
  if ('path' in input) return drawClip(input);
  const { id } = input;
  const { rate } = effects[input.kind];
  const actions = { 1: { rate, directions: { 4: paintEffect(input) } } };
  return drawSheet({ path: effectPath(id), rate, actions, originX: WIDTH / 2, originY: FEET, quality: 68 });
}
