/** Words in brush letters, cast in gold and other stuffs. */
import { type Canvas, createCanvas, DOMMatrix, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';
import { Font, type Letter } from './font';

let font: Font | undefined;
let digits: Record<string, { wide: number; path: string }> | undefined;

/** Digits and units are of a plainer kind than the brush letters, for they are read at a glance. */
function find(sign: string): Letter | undefined {
  digits ??= JSON.parse(readFileSync('content/art/lettering.json', 'utf8')) as NonNullable<typeof digits>;
  const digit = digits[sign];
  if (digit) {
    const path = new Path2D();
    path.addPath(new Path2D(digit.path), new DOMMatrix([0.002, 0, 0, 0.002, 0, 0]));
    return { wide: digit.wide / 500, path };
  }
  font ??= new Font('node_modules/@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf');
  return font.letter(sign);
}

/** The first letter of a text that can't be painted. */
export const missingLetter = (text: string): string | undefined =>
  Array.from(text).find((sign) => !find(sign));

function letterOf(sign: string): Letter {
  const letter = find(sign);
  if (!letter) throw new Error(`the font has no "${sign}"`);
  return letter;
}

/** Colours of the face from top to bottom, of the edge, and of the light around. */
export const casts = {
  gold: {
    face: ['#fff8d0', '#f0c25a', '#a8651a', '#f0cf7a'],
    edge: '#3a1806',
    glow: 'rgba(255,150,40,0.55)',
  },
  silver: {
    face: ['#ffffff', '#c4d0dc', '#6a7a8c', '#dfe8f0'],
    edge: '#141c28',
    glow: 'rgba(120,180,255,0.5)',
  },
  red: { face: ['#ffe0a0', '#ff7a3a', '#b81e10', '#ff8a4a'], edge: '#2a0504', glow: 'rgba(255,60,20,0.5)' },
  green: { face: ['#f4ffd0', '#8ad84a', '#2c7a1c', '#a8e86a'], edge: '#0a2206', glow: 'rgba(90,220,80,0.4)' },
  grey: { face: ['#e0e0e0', '#9a9a9a', '#55555a', '#a8a8a8'], edge: '#141414', glow: 'rgba(0,0,0,0)' },
  blue: { face: ['#f0fcff', '#6ac0ff', '#1c58a8', '#9ad8ff'], edge: '#061428', glow: 'rgba(60,140,255,0.5)' },
  /** For white grounds. */
  ink: { face: ['#303030', '#181818', '#101010', '#202020'], edge: '#ffffff', glow: 'rgba(0,0,0,0)' },
  white: { face: ['#ffffff', '#fff8e8', '#e8d8b8', '#fffaf0'], edge: '#2a1a0c', glow: 'rgba(0,0,0,0)' },
} as const;
export type Cast = keyof typeof casts;

export interface Lettering {
  text: string;
  /** Height of a letter in pixels. */
  size: number;
  cast?: Cast;
  /** Share of the letter's width between letters; below 0 they close up. */
  gap?: number;
  down?: boolean;
  /** Without light around, and hardly wider than the letter: signs that are set one beside the other. */
  tight?: boolean;
}

/** Room around the letters for their edge and light. */
const MARGIN = 0.22;
const sideOf = ({ size, tight }: Lettering): number => size * (tight ? 0.07 : MARGIN);

export function wordSize(word: Lettering): { width: number; height: number } {
  const { text, size, gap = 0, down } = word;
  const wides = Array.from(text, (sign) => letterOf(sign).wide * size);
  const long = wides.reduce((sum, w) => sum + (down ? size : w) * (1 + gap), 0);
  const [width, height] = down ? [Math.max(...wides), long] : [long, size];
  return { width: Math.ceil(width + sideOf(word) * 2), height: Math.ceil(height + size * MARGIN * 2) };
}

export function paintWord(word: Lettering): Canvas {
  const { width, height } = wordSize(word);
  const canvas = createCanvas(width, height);
  letterInto(canvas.getContext('2d'), word);
  return canvas;
}

/** Paints a word from the upper left corner of its own square. */
export function letterInto(g: SKRSContext2D, word: Lettering): void {
  const { text, size, cast = 'gold', gap = 0, down, tight } = word;
  const { face, edge, glow } = casts[cast];
  const margin = size * MARGIN;
  const side = sideOf(word);
  const path = new Path2D();
  let at = 0;
  for (const sign of text) {
    const { wide, path: outline } = letterOf(sign);
    const m = new DOMMatrix([
      size,
      0,
      0,
      size,
      down ? side : side + at,
      (down ? margin + at : margin) + size * 0.86,
    ]);
    path.addPath(new Path2D(outline), m);
    at += (down ? size : wide * size) * (1 + gap);
  }
  g.save();
  g.lineJoin = 'round';
  g.strokeStyle = edge;
  g.shadowColor = tight ? 'transparent' : glow;
  g.shadowBlur = size * 0.22;
  g.lineWidth = size * 0.13;
  g.stroke(path);
  g.shadowColor = 'rgba(0,0,0,0.6)';
  g.shadowBlur = size * 0.06;
  g.shadowOffsetY = size * 0.05;
  g.stroke(path);
  g.restore();
  const bottom = down ? at : size;
  const light = g.createLinearGradient(0, margin, 0, margin + bottom);
  const rounds = down ? text.length : 1;
  for (let i = 0; i < rounds; i++)
    face.forEach((color, n) => light.addColorStop((i + [0.05, 0.42, 0.62, 0.98][n]!) / rounds, color));
  g.fillStyle = light;
  g.fill(path);
  // A thin light along the upper left edges makes the letters thick.
  g.save();
  g.clip(path);
  g.lineWidth = size * 0.035;
  g.strokeStyle = 'rgba(255,255,255,0.75)';
  g.translate(size * 0.018, size * 0.022);
  g.stroke(path);
  g.restore();
}
