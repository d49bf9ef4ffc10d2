/** Draws icons: items as bodies of their own, skills and buffs as small paintings. */
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { put, toCanvas } from '../paint/canvas';
import { chance } from '../paint/noise';
import type { Picture } from '../solid/scene';
import { emboss, type Material } from './emboss';
import { type Worn, wornPicture } from './wear';

/**
 * The sign is needed even for a worn item, but the ground is read for skills only.
 */
export interface IconInput {
  path: string;
  sign: string;
  kind: 'item' | 'skill';
  material: Material;
  ground?: [string, string];
  /** Drawn from its model instead of the sign. */
  worn?: Worn;
}

/** Pixels of an icon; cells show it at this size. */
const SIZE = 60;
/**
 * Icons are painted three times too large, on 60 * 3 = 180 pixels, and shrunk at the end. Emboss
 * draws on a fixed square of 180, so changing this or SIZE alone would put the signs out of place.
 */
const FINE = 3;

export async function drawIcon({ path, sign, kind, material, ground, worn }: IconInput): Promise<Drawing> {
  const canvas = createCanvas(SIZE * FINE, SIZE * FINE);
  const g = canvas.getContext('2d');
  const isSkill = kind === 'skill';
  if (isSkill) scene(g, ground ?? ['#3a2a1c', '#120c08'], material.glow ?? material.colors[2], sign);
  // The last number is the margin: a skill's sign gets 180 - 2 * 26 = 128 pixels, which leaves
  // room for glow and frame, and an item's gets 160.
  const body = worn
    ? whole(wornPicture(worn, SIZE * FINE))
    : toCanvas(emboss(sign, material, isSkill ? 26 : 10));
  shaded(g, body, isSkill ? (material.glow ?? material.colors[1]) : undefined);
  // Comes after the body, so that the dark corners and the border lie over it.
  if (isSkill) frame(g);
  const small = createCanvas(SIZE, SIZE);
  const s = small.getContext('2d');
  s.imageSmoothingQuality = 'high';
  s.drawImage(canvas, 0, 0, SIZE, SIZE);
  return [[path, await small.encode('png')]];
}

/** The piece of a picture on its full square. */
function whole(picture: Picture): Canvas {
  const canvas = createCanvas(SIZE * FINE, SIZE * FINE);
  // The picture may be cut to its content; left and top put it back where it belongs.
  put(canvas.getContext('2d'), picture, picture.left ?? 0, picture.top ?? 0);
  return canvas;
}

/** The body with a dark edge and a shadow, or a light of its own. */
function shaded(g: SKRSContext2D, body: Canvas, glow?: string): void {
  // Without save and restore, the last shadow would also fall from the frame.
  g.save();
  if (glow) {
    g.shadowColor = glow;
    g.shadowBlur = 26;
    g.drawImage(body, 0, 0);
  }
  g.shadowColor = 'rgba(0,0,0,0.85)';
  g.shadowBlur = 2;
  // Four nearly sharp shadows, one to each side, join into an outline. Drawing the body again and
  // again also hardens its half-transparent rim.
  for (const [x, y] of [
    [2, 0],
    [-2, 0],
    [0, 2],
    [0, -2],
  ] as const) {
    g.shadowOffsetX = x;
    g.shadowOffsetY = y;
    g.drawImage(body, 0, 0);
  }
  g.shadowOffsetX = 4;
  g.shadowOffsetY = 6;
  g.shadowBlur = 8;
  g.shadowColor = 'rgba(0,0,0,0.6)';
  g.drawImage(body, 0, 0);
  g.restore();
}

/** Streaks of light in a dark place, turning around the sign. */
function scene(g: SKRSContext2D, [bright, dark]: [string, string], glow: string, sign: string): void {
  const side = SIZE * FINE;
  const c = side / 2;
  const light = g.createRadialGradient(c, c * 0.9, 4, c, c, side * 0.72);
  light.addColorStop(0, bright);
  light.addColorStop(1, dark);
  g.fillStyle = light;
  g.fillRect(0, 0, side, side);
  g.save();
  g.globalCompositeOperation = 'lighter';
  // The same sign gives the same streaks in every build; 'a' gives 7 * 31 + 97 = 314.
  const seed = Array.from(sign).reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) | 0;
  for (let i = 0; i < 26; i++) {
    const a = chance(i, 1, seed) * Math.PI * 2;
    const r = side * (0.2 + chance(i, 2, seed) * 0.45);
    g.strokeStyle = glow;
    g.globalAlpha = 0.05 + chance(i, 3, seed) * 0.16;
    g.lineWidth = 1 + chance(i, 4, seed) * 6;
    g.beginPath();
    g.arc(c, c, r, a, a + 0.5 + chance(i, 5, seed) * 1.3);
    g.stroke();
  }
  g.restore();
}

function frame(g: SKRSContext2D): void {
  const side = SIZE * FINE;
  const edge = g.createRadialGradient(side / 2, side / 2, side * 0.36, side / 2, side / 2, side * 0.74);
  edge.addColorStop(0, 'rgba(0,0,0,0)');
  edge.addColorStop(1, 'rgba(0,0,0,0.75)');
  g.fillStyle = edge;
  g.fillRect(0, 0, side, side);
  g.strokeStyle = '#0c0704';
  // Half of this line falls outside the canvas, so 4 pixels of it show; the gold, 3 wide around
  // 5.5, fills 4 to 7 right beside it.
  g.lineWidth = 8;
  g.strokeRect(0, 0, side, side);
  const gold = g.createLinearGradient(0, 0, 0, side);
  gold.addColorStop(0, '#d9ae5b');
  gold.addColorStop(1, '#6f4c22');
  g.strokeStyle = gold;
  g.lineWidth = 3;
  g.strokeRect(5.5, 5.5, side - 11, side - 11);
}
