/** The frame animations of windows: lights that run round cells and buttons, and the word after a success. */
import { createCanvas } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { put, toPicture } from '../paint/canvas';
import { crop, pack } from '../paint/crop';
import { encode } from '../paint/encode';
import { type Cast, paintWord } from '../paint/lettering';
import { chance, smooth } from '../paint/noise';
import { Brush, type Point } from './brush';
import type { Colors } from './pieces';

export interface ClipInput {
  /** The path below `resource/assets/eff`. */
  path: string;
  /**
   * Taken from the table itself, so a clip added there can be asked for at once.
   */
  kind: keyof typeof clips;
  colors: Colors;
  width?: number;
  height?: number;
  /** Width and height of what the light runs round, in the picture's middle. */
  cell?: [number, number];
  radius?: number;
  text?: string;
  cast?: Cast;
}

/**
 * All fields are filled in by drawClip, so a clip needs no defaults of its own.
 */
type Clip = (b: Brush, t: number, input: Required<Omit<ClipInput, 'path' | 'kind'>>) => void;

const TAU = Math.PI * 2;

/** A place on the outline of a box, by its share of the way round. */
function onBox(u: number, [w, h]: [number, number]): Point {
  // Wraps any share into 0 to 1, also a negative one: -0.1 becomes 0.9. The way starts at the top
  // left and goes clockwise; on a 64 by 64 box, 0.25 is the top right corner.
  let s = (((u % 1) + 1) % 1) * 2 * (w + h);
  if (s < w) return [-w / 2 + s, h / 2];
  s -= w;
  if (s < h) return [w / 2, h / 2 - s];
  s -= h;
  if (s < w) return [w / 2 - s, -h / 2];
  return [-w / 2, -h / 2 + s - w];
}

export const clips = {
  halo(b, t, { cell, colors: { main, second } }) {
    const [w, h] = cell;
    // The first corner comes again at the end, because Brush.line doesn't close its path.
    const corners: Point[] = [0, w, w + h, w * 2 + h, 0].map((s) => onBox(s / (2 * (w + h)) + 1e-6, cell));
    b.line(corners, 2.4, main, 0.55 + 0.2 * Math.sin(t * TAU));
    // Two lights half a round apart each go half a round, so each ends where the other began and
    // the loop shows no jump. Their tails reach behind 0, which onBox wraps.
    for (let i = 0; i < 2; i++)
      for (let k = 0; k < 16; k++)
        b.glow(onBox(i / 2 + t / 2 - k * 0.013, cell), 13 - k * 0.6, k < 3 ? second : main, {
          alpha: 1 - k / 16,
        });
  },
  ring(b, t, { radius, colors: { main, second } }) {
    b.ring([0, 0], radius, 2, main, { alpha: 0.6, flat: 1 });
    for (let i = 0; i < 3; i++)
      for (let k = 0; k < 12; k++) {
        // Three lights go a third of the round each, so the loop closes as one takes the next
        // one's place. The minus before the sine below makes them run clockwise.
        const a = ((i + t) / 3) * TAU - k * 0.07;
        b.glow(
          [Math.cos(a) * radius, -Math.sin(a) * radius],
          radius * 0.26 - k * 0.4,
          k < 2 ? second : main,
          { alpha: 1 - k / 12 },
        );
      }
  },
  flash(b, t, { width, height, colors: { main, second } }) {
    // Half the shorter side: a glow of this radius just touches the edge of the picture and isn't
    // cut off.
    const reach = Math.min(width, height) / 2;
    b.glow([0, 0], reach * (0.4 + 0.6 * smooth(0, 0.5, t)), main, { alpha: 1 - t });
    b.ring([0, 0], reach * 0.9 * smooth(0, 0.9, t), 3 * (1 - t), second, { alpha: 1 - t, flat: 1 });
    for (let i = 0; i < 14; i++) {
      const a = (i / 14) * TAU + chance(i, 1, 3);
      const r = reach * 0.92 * smooth(0, 1, t) * (0.6 + chance(i, 2, 3) * 0.4);
      b.glow([Math.cos(a) * r, Math.sin(a) * r], reach * 0.07, second, { alpha: 1 - t });
    }
  },
  /** Rays shoot out of a flash, then turn and fade. */
  burst(b, t, { width, height, colors: { main, second } }) {
    const reach = Math.min(width, height) / 2;
    // Fast at first, then slowing: halfway through the time the rays have 0.875 of their way
    // behind them.
    const out = 1 - (1 - t) ** 3;
    const alpha = smooth(1, 0.35, t);
    for (let i = 0; i < 18; i++) {
      const a = (i / 18) * TAU + t * 0.5 + chance(i, 1, 6) * 0.2;
      const long = reach * out * (0.6 + chance(i, 2, 6) * 0.38);
      const from = reach * 0.9 * smooth(0.3, 1, t) * 0.6;
      const ray: Point[] = [from, long].map((r) => [Math.cos(a) * r, Math.sin(a) * r]);
      const wide = (i % 2 ? 5 : 2.6) * (1 - t * 0.7);
      // At t = 0 both ends lie in the middle, and no ray is drawn.
      if (long > from) b.line(ray, wide, i % 2 ? main : second, alpha * 0.8);
    }
    b.ring([0, 0], reach * 0.94 * out, 5 * (1 - t), second, { alpha: alpha * 0.7, flat: 1 });
    b.glow([0, 0], reach * (0.75 - t * 0.3), main, { alpha: smooth(0.75, 0.05, t), core: 0 });
    b.glow([0, 0], reach * 0.4 * (1 - t), second, { alpha: smooth(0.6, 0, t) });
  },
  /** Stars fly out and fall. */
  stars(b, t, { width, height, colors: { main, second } }) {
    const reach = Math.min(width, height) / 2;
    b.glow([0, 0], reach * 0.6, main, { alpha: 0.8 * smooth(0.4, 0, t), core: 0 });
    for (let i = 0; i < 22; i++) {
      const a = (i / 22) * TAU + chance(i, 1, 8) * 1.2;
      const far = reach * (0.35 + chance(i, 2, 8) * 0.6) * (1 - (1 - t) ** 2.4);
      // The last term is a throw: the star is lifted by about 0.03 of the reach near t = 0.26, is
      // back level at 0.52 and drops below after that.
      const [x, y] = [Math.cos(a) * far, Math.sin(a) * far + reach * (0.22 * t - 0.42 * t * t)];
      const r = reach * (0.045 + chance(i, 3, 8) * 0.05) * smooth(1.05, 0.55, t);
      b.glow([x, y], r * 2.4, main, { alpha: 0.6 * smooth(1, 0.5, t) });
      b.g.fillStyle = i % 3 ? second : main;
      b.g.globalAlpha = smooth(1, 0.7, t);
      b.g.beginPath();
      for (let k = 0; k < 10; k++) {
        // Ten points, far and near by turns, make a star with five tips. Odd and even stars spin
        // opposite ways.
        const turned = (k / 10) * TAU + t * 5 * (i % 2 ? 1 : -1) + i;
        const edge = k % 2 ? r * 0.46 : r;
        b.to(x + Math.cos(turned) * edge, y + Math.sin(turned) * edge, k === 0);
      }
      b.g.fill();
      b.g.globalAlpha = 1;
    }
  },
  spark(b, t, { width, height, colors: { main, second } }) {
    const reach = Math.min(width, height) / 2;
    b.glow([0, 0], reach * (0.8 + 0.1 * Math.sin(t * TAU)), main, { alpha: 0.55 });
    for (let i = 0; i < 12; i++) {
      // Every mote has its own start in the round, and the wrap makes t = 1 the same as t = 0, so
      // the clip can loop. The sine in its alpha is 0 at both ends and hides the leap from the rim
      // back to the middle.
      const u = (t + chance(i, 1, 7)) % 1;
      const a = chance(i, 2, 7) * TAU + u * 1.4;
      b.glow([Math.cos(a) * reach * u * 0.9, Math.sin(a) * reach * u * 0.9], reach * 0.09, second, {
        alpha: Math.sin(u * Math.PI),
      });
    }
  },
  fire(b, t, { width, height, colors: { main, second } }) {
    for (let i = 0; i < 46; i++) {
      // Puffs rise on shifted clocks, as in spark, and draw in to half their sideways distance.
      // Those at the top have faded to nothing before they start again below.
      const u = (t + chance(i, 1, 5)) % 1;
      const side = (chance(i, 2, 5) - 0.5) * width * 0.7;
      b.glow(
        [side * (1 - u * 0.5), -height * 0.3 + u * height * 0.62],
        18 * (1 - u * 0.7),
        u < 0.4 ? second : main,
        { alpha: 0.5 * (1 - u), core: 0 },
      );
    }
  },
  coins(b, t, { width, height, colors: { main, second } }) {
    for (let i = 0; i < 22; i++) {
      // Coins start one after another within the first third of the clip and are skipped before
      // their start and after their fall.
      const u = t * 1.5 - chance(i, 1, 9) * 0.5;
      if (u < 0 || u > 1) continue;
      const x = (chance(i, 2, 9) - 0.5) * width * 0.8;
      // The square makes the coin fall faster and faster, from 0.46 of the height above the middle
      // to 0.44 below it.
      const y = height * 0.46 - u * u * height * 0.9;
      b.glow([x, y], 12, main, { alpha: 0.7 });
      // The bright spot swells and shrinks between 2.4 and 8.4, like a coin that turns over.
      b.glow([x, y], 6 * (0.4 + Math.abs(Math.cos(u * 14 + i))), second);
    }
  },
  /** The word drops in, shines, and fades. */
  word(b, t, { width, height, text, cast, colors: { main, second } }) {
    const alpha = smooth(0, 0.1, t) * smooth(1, 0.82, t);
    b.glow([0, 0], width * 0.4 * smooth(0, 0.2, t), main, { alpha: 0.75 * smooth(1, 0.2, t), flat: 0.5 });
    b.ring([0, 0], width * 0.47 * smooth(0.08, 0.55, t), 5 * (1 - t), second, {
      alpha: smooth(0.6, 0.1, t),
      flat: 0.45,
    });
    for (let i = 0; i < 26; i++) {
      const a = chance(i, 1, 4) * TAU;
      const r = width * 0.48 * smooth(0.05, 0.9, t) * (0.4 + chance(i, 2, 4) * 0.6);
      b.glow([Math.cos(a) * r, Math.sin(a) * r * 0.55], 6, second, { alpha: smooth(0.9, 0.1, t) });
    }
    // One or two characters get the large size; a longer text gets the smaller one.
    const word = paintWord({ text, size: text.length > 2 ? 62 : 84, cast });
    const { g } = b;
    // The word starts at 2.1 times its size and has settled to 1 by t = 0.14.
    const scale = 1 + 1.1 * smooth(0.14, 0, t);
    // Brush adds light up, which would wash the word out over the glow, so it is laid on top
    // instead. The mode isn't set back: the word has to be painted last.
    g.globalCompositeOperation = 'source-over';
    g.globalAlpha = alpha;
    // Drawn straight on the canvas, so the place counts from its top left corner and not from the
    // middle as in Brush.
    g.drawImage(
      word,
      width / 2 - (word.width * scale) / 2,
      height / 2 - (word.height * scale) / 2,
      word.width * scale,
      word.height * scale,
    );
  },
} satisfies Record<string, Clip>;

const FRAMES = 12;
/** Clips from this width on are soft light all over: they are kept smaller than they show. */
const LARGE = 300;
/**
 * As five eighths it keeps sizes whole that divide by 8: 400 becomes 250.
 */
const SMALLER = 0.625;

export async function drawClip(input: ClipInput): Promise<Drawing> {
  const { path, kind } = input;
  // The input goes last and wins over the defaults. Leave a field out to get its default, as one
  // set to undefined would replace it.
  const full = {
    width: 236,
    height: 236,
    cell: [64, 64] as [number, number],
    radius: 30,
    text: '',
    cast: 'gold' as const,
    ...input,
  };
  // Only the width decides, and a clip of exactly 300 keeps its full size.
  const scale = full.width > LARGE ? SMALLER : 1;
  const [width, height] = [full.width * scale, full.height * scale];
  const count = kind === 'word' ? 15 : FRAMES;
  // The time is i / count and never reaches 1, so a looping clip doesn't show its first picture
  // twice.
  const cuts = Array.from({ length: count }, (_, i) => {
    const canvas = createCanvas(width, height);
    const g = canvas.getContext('2d');
    // Clips reckon in full units whatever the scale; the canvas shrinks them, and the Brush puts
    // their origin in the middle.
    g.scale(scale, scale);
    clips[kind](new Brush(g, full.width / 2, full.height / 2), i / count, full);
    return crop(toPicture(canvas));
  });
  const sheet = pack(cuts, 2);
  const canvas = createCanvas(sheet.width, sheet.height);
  const frames: Record<string, object> = {};
  // The place in sheet.at and the number in the frame's name both follow the order of cuts. The
  // cut's left and top tell where it sits in the untrimmed picture, so that frames of different
  // size stay in line.
  cuts.forEach((cut, i) => {
    const [x, y] = sheet.at[i]!;
    put(canvas.getContext('2d'), cut, x, y);
    const [w, h] = [cut.width, cut.height];
    frames[`${path}_${i}`] = {
      frame: { x, y, w, h },
      trimmed: true,
      spriteSourceSize: { x: cut.left, y: cut.top, w, h },
      sourceSize: { w: width, h: height },
    };
  });
  // Only the last piece of the path, since the picture lies beside its JSON: a/b gives b.webp. A
  // path without a slash is taken whole.
  const image = `${path.slice(path.lastIndexOf('/') + 1)}.webp`;
  const place = `resource/assets/eff/${path}`;
  return [
    [`${place}.json`, Buffer.from(JSON.stringify({ frames, meta: { image, scale } }))],
    [`${place}.webp`, await encode(canvas, kind === 'word' ? 62 : 78)],
  ];
}
