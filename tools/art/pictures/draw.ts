/** Packs the pictures that windows and the main screen name: drawn shapes, signs on discs, words and digits. */
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { drawLooks } from '../../content/skins/looks';
import { emboss, type Material } from '../icons/emboss';
import type { Drawing } from '../jobs';
import { toCanvas } from '../paint/canvas';
import { pack } from '../paint/crop';
import { type Lettering, letterInto, paintWord, wordSize } from '../paint/lettering';

/** A sign on a bronze disc, on an ivory tile, alone, or as a faint print in an empty slot. */
export interface SignPicture {
  kind: 'disc' | 'tile' | 'sign' | 'ghost';
  sign: string;
  size: number;
  height?: number;
  /** A light behind it tells that it is on. */
  lit?: boolean;
  /** A tile that others cover. */
  dark?: boolean;
}

interface Atlas {
  /** The file's name, and the resource names that it goes by. */
  atlas: string;
  names: string[];
  group?: string;
  /** More names for the same pictures. */
  aliases: Record<string, string[]>;
}

export type PicturesInput =
  | (Atlas & { make: 'shapes'; file: string; svg: string })
  | (Atlas & {
      make: 'signs';
      signs: Record<string, SignPicture & { material: Material }>;
      words: Record<string, Lettering>;
      stamps: Record<string, Lettering & { width: number; height: number }>;
    });

/** Pictures are drawn at twice their size, for sharp edges on phones. */
const FINE = 2;
const GHOST: Material = { colors: ['#000000', '#5a4630', '#8a7250'], shine: 0 };

export async function drawPictures(input: PicturesInput): Promise<Drawing> {
  const { atlas, names, group } = input;
  const image = `${atlas}.${input.make === 'shapes' ? 'png' : 'webp'}`;
  const { png: picture, data } =
    input.make === 'shapes' ? await drawLooks(input.file, input.svg, image) : await signs(input, image);
  const path = `resource/assets/ui/${atlas}`;
  for (const [name, others] of Object.entries(input.aliases)) {
    const frame = data.frames[name];
    if (frame) for (const other of others) data.frames[other] = frame;
  }
  const subkeys = Object.keys(data.frames);
  return {
    files: [
      [`resource/assets/ui/${image}`, picture],
      [`${path}.json`, Buffer.from(JSON.stringify(data))],
    ],
    resources: names.map((name, i) => ({
      name,
      type: 'sheet',
      url: `${path}.json`,
      subkeys,
      ...(i === 0 && group && { group }),
    })),
  };
}

async function signs(input: PicturesInput & { make: 'signs' }, image: string) {
  const drawn: [name: string, canvas: Canvas][] = [
    ...Object.entries(input.signs).map(([name, sign]): [string, Canvas] => [name, signed(sign)]),
    ...Object.entries(input.words).map(([name, word]): [string, Canvas] => [
      name,
      paintWord({ ...word, size: word.size * FINE }),
    ]),
    ...Object.entries(input.stamps).map(([name, stamp]): [string, Canvas] => [name, stamped(stamp)]),
  ];
  const { width, height, at } = pack(
    drawn.map(([, canvas]) => canvas),
    4,
  );
  const sheet = createCanvas(width, height);
  const g = sheet.getContext('2d');
  const frames: Record<string, object> = {};
  drawn.forEach(([name, canvas], i) => {
    const [x, y] = at[i]!;
    g.drawImage(canvas, x, y);
    frames[name] = { frame: { x, y, w: canvas.width, h: canvas.height } };
  });
  return { png: await sheet.encode('webp', 90), data: { frames, meta: { image, scale: FINE } } };
}

function signed({
  kind,
  sign,
  material,
  size,
  height = size,
  lit = false,
  dark = false,
}: SignPicture & { material: Material }): Canvas {
  const canvas = createCanvas(size * FINE, height * FINE);
  const g = canvas.getContext('2d');
  const side = size * FINE;
  g.imageSmoothingQuality = 'high';
  if (kind === 'disc') disc(g, side, lit);
  if (kind === 'tile') tile(g, side);
  const body = toCanvas(emboss(sign, kind === 'ghost' ? GHOST : material, 4));
  const share = kind === 'disc' || kind === 'tile' ? 0.6 : kind === 'ghost' ? 0.66 : 0.94;
  const [w, left, top] = [side * share, (side * (1 - share)) / 2, (height * FINE - side * share) / 2];
  g.globalAlpha = kind === 'ghost' ? 0.42 : 1;
  if (kind !== 'ghost') {
    g.shadowColor = 'rgba(0,0,0,0.85)';
    g.shadowBlur = side * 0.03;
    g.shadowOffsetY = side * 0.025;
  }
  g.drawImage(body, left, top, w, w);
  if (dark) {
    g.globalCompositeOperation = 'source-atop';
    g.fillStyle = 'rgba(16,12,10,0.55)';
    g.fillRect(0, 0, side, side);
  }
  return canvas;
}

function tile(g: SKRSContext2D, side: number): void {
  const slab = (inset: number, top: number, fill: string): void => {
    g.fillStyle = fill;
    g.beginPath();
    g.roundRect(inset, top, side - inset * 2, side - top - inset, side * 0.12);
    g.fill();
  };
  slab(1, 1, '#241610');
  slab(3, 5, '#7a5a30');
  slab(3, 3, '#a8803f');
  g.fillStyle = '#e6d8b4';
  g.beginPath();
  g.roundRect(4, 4, side - 8, side - 16, side * 0.1);
  g.fill();
}

function disc(g: SKRSContext2D, side: number, lit: boolean): void {
  const c = side / 2;
  const ring = (r: number, fill: string | CanvasGradient): void => {
    g.fillStyle = fill as string;
    g.beginPath();
    g.arc(c, c, r, 0, 7);
    g.fill();
  };
  const gold = g.createLinearGradient(0, 0, 0, side);
  gold.addColorStop(0, '#fdebb8');
  gold.addColorStop(0.45, '#b98a42');
  gold.addColorStop(1, '#6f4c22');
  const well = g.createRadialGradient(c, c * 0.72, 0, c, c, c);
  well.addColorStop(0, lit ? '#c85a1c' : '#5a3f26');
  well.addColorStop(0.65, lit ? '#5a1a0a' : '#2a1b10');
  well.addColorStop(1, '#0f0905');
  ring(c - 1, '#0a0603');
  ring(c - 3, gold as unknown as string);
  ring(c - 3 - side * 0.035, '#1a0f07');
  ring(c - 3 - side * 0.05, well as unknown as string);
}

/** A word in a slanted frame, as if pressed on with ink. */
function stamped({ width, height, ...word }: Lettering & { width: number; height: number }): Canvas {
  const canvas = createCanvas(width * FINE, height * FINE);
  const g = canvas.getContext('2d');
  const large = { ...word, size: word.size * FINE };
  const box = wordSize(large);
  g.translate((width * FINE) / 2, (height * FINE) / 2);
  g.rotate(-0.2);
  g.fillStyle = 'rgba(50,8,4,0.6)';
  g.strokeStyle = '#d8462e';
  g.lineWidth = 2.4 * FINE;
  g.beginPath();
  g.roundRect(-box.width / 2, -box.height / 2 + 4, box.width, box.height - 8, 5 * FINE);
  g.fill();
  g.stroke();
  g.translate(-box.width / 2, -box.height / 2);
  letterInto(g, large);
  return canvas;
}
