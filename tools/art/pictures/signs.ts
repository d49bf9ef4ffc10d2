/** Signs of the icon set as pictures of the interface. */
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { emboss, type Material } from '../icons/emboss';
import { toCanvas } from '../paint/canvas';
import { rgb } from '../paint/colors';

/** A sign on a bronze disc, on an ivory tile, alone, or as a faint print in an empty slot. */
export interface SignPicture {
  kind: 'disc' | 'tile' | 'sign' | 'ghost';
  /** None: a bare disc, on which others lay theirs. */
  sign?: string;
  size: number;
  height?: number;
  /** The enamel of a disc. */
  color?: string;
  /** A light behind it tells that it is on. */
  lit?: boolean;
  /** A tile that others cover. */
  dark?: boolean;
}

/** Pictures are drawn at twice their size, for sharp edges on phones. */
export const FINE = 2;
const GHOST: Material = { colors: ['#000000', '#5a4630', '#8a7250'], shine: 0 };

export function signed({
  kind,
  sign,
  material,
  size,
  height = size,
  color,
  lit = false,
  dark = false,
}: SignPicture & { material: Material }): Canvas {
  const canvas = createCanvas(size * FINE, height * FINE);
  const g = canvas.getContext('2d');
  const side = size * FINE;
  g.imageSmoothingQuality = 'high';
  if (kind === 'disc') disc(g, side, color ?? (lit ? '#c85a1c' : '#5a3f26'), color !== undefined);
  if (kind === 'tile') tile(g, side);
  if (!sign) return canvas;
  const body = toCanvas(emboss(sign, kind === 'ghost' ? GHOST : material, 4));
  const share = color ? 0.66 : kind === 'disc' || kind === 'tile' ? 0.6 : kind === 'ghost' ? 0.66 : 0.94;
  const [w, left, top] = [side * share, (side * (1 - share)) / 2, (height * FINE - side * share) / 2];
  g.globalAlpha = kind === 'ghost' ? 0.6 : 1;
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

function disc(g: SKRSContext2D, side: number, color: string, enamel: boolean): void {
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
  const [red, green, blue] = rgb(color);
  const shade = (k: number): string => `rgb(${red * k},${green * k},${blue * k})`;
  well.addColorStop(0, shade(1));
  well.addColorStop(0.65, shade(enamel ? 0.6 : 0.45));
  well.addColorStop(1, shade(enamel ? 0.25 : 0.15));
  ring(c - 1, '#0a0603');
  ring(c - 3, gold as unknown as string);
  ring(c - 3 - side * 0.035, '#1a0f07');
  ring(c - 3 - side * 0.05, well as unknown as string);
}
