/** What a scene is finished with on the canvas: glows, sparks, smoke, rays, mist. */
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { chance, clouds, smooth } from '../paint/noise';
import { rgb } from '../paint/colors';
import type { Vec } from '../solid/vec';
import type { Eye, Seen } from './Eye';

/**
 * Paints over whatever the canvas holds, at places of the scene (through `eye`) or straight in
 * pixels. `seen` is unset while the backdrop is painted and set before the air is, so `water` can
 * tell what stands nearer only in the second case.
 */
export class Easel {
  /** What stands in the scene, once it has been looked at. */
  seen?: Seen;

  constructor(
    readonly g: SKRSContext2D,
    readonly eye: Eye,
  ) {}

  get width(): number {
    return this.eye.width;
  }

  get height(): number {
    return this.eye.height;
  }

  /** A soft light; its radius in centimetres. */
  glow(place: Vec, radius: number, color: string, alpha = 1): void {
    // The place has to lie ahead of the viewer, where `far` is above 0; the radius in pixels
    // shrinks as `far` grows.
    const [x, y, far] = this.eye.see(place);
    this.spot(x, y, this.eye.size(radius, far), color, alpha);
  }

  spot(x: number, y: number, r: number, color: string, alpha = 1): void {
    const { g } = this;
    const [red, green, blue] = rgb(color);
    // The stops fall steeply and then slowly, like a glow: with an alpha of 0.5, a fifth of the
    // way out has 0.275 left, and the rim has 0, so the square filled below shows no border.
    const light = g.createRadialGradient(x, y, 0, x, y, r);
    for (const [at, share] of [
      [0, 1],
      [0.2, 0.55],
      [0.45, 0.2],
      [0.75, 0.05],
      [1, 0],
    ] as const)
      light.addColorStop(at, `rgba(${red},${green},${blue},${share * alpha})`);
    g.save();
    // Light adds up where spots overlap. Saving and restoring keeps this mode from the drawing
    // that follows.
    g.globalCompositeOperation = 'lighter';
    g.fillStyle = light;
    g.fillRect(x - r, y - r, r * 2, r * 2);
    g.restore();
  }

  /** Sparks or dust in a box of the scene; the nearest are large and faint. */
  dust(low: Vec, high: Vec, count: number, color: string, size = 1.2, seed = 1): void {
    for (let i = 0; i < count; i++) {
      const place = [0, 1, 2].map(
        (axis) => low[axis]! + chance(i, axis, seed) * (high[axis]! - low[axis]!),
      ) as unknown as Vec;
      // The third power keeps most grains small: a chance of 0.5 gives 0.875 times `size`, a
      // chance of 1 gives 3.5 times.
      const r = size * (0.5 + chance(i, 4, seed) ** 3 * 3);
      this.glow(place, r * 2.2, color, 0.25 + chance(i, 5, seed) * 0.6);
    }
  }

  /** Smoke or mist: a cloud that is thick in the middle of its box. */
  smoke(x: number, y: number, width: number, height: number, color: string, alpha: number, seed = 1): void {
    // A third of the size is enough for something so soft: 300 by 120 needs 100 by 40 points, and
    // stretching them blurs the cloud further.
    const [w, h] = [Math.ceil(width / 3), Math.ceil(height / 3)];
    const canvas: Canvas = createCanvas(w, h);
    const s = canvas.getContext('2d');
    const image = s.createImageData(w, h);
    const [r, g, b] = rgb(color);
    for (let j = 0; j < h; j++)
      for (let i = 0; i < w; i++) {
        // Both run from -1 to 1 across the box, so their distance from 0 can thin the cloud
        // towards its border.
        const [u, v] = [(i / w) * 2 - 1, (j / h) * 2 - 1];
        const warp = clouds(i / 40 + seed * 7, j / 40, 3, seed) * 1.6;
        const thick = smooth(0.32, 0.8, clouds(i / 46 + warp, j / 30 + warp + seed * 3, 5, seed + 2));
        const a = thick * smooth(1, 0.25, Math.hypot(u, v));
        image.data.set([r, g, b, 255 * a * alpha], (i + j * w) * 4);
      }
    // Putting image data replaces pixels without blending, so the cloud goes to its own canvas
    // first and is then drawn over the scene.
    s.putImageData(image, 0, 0);
    this.g.imageSmoothingQuality = 'high';
    this.g.drawImage(canvas, x - width / 2, y - height / 2, width, height);
  }

  /** Still water below a line mirrors what stands above it, wherever nothing nearer hides it. */
  water(line: number, color: string, { bright = 0.6, ripple = 5, near = 0, seed = 1 } = {}): void {
    const { g, width, height, seen } = this;
    const image = g.getImageData(0, 0, width, height);
    // Mirrored points are read from this copy, since a ripple may lead to a row that has been
    // overwritten already.
    const from = new Uint8ClampedArray(image.data);
    const tint = rgb(color);
    const top = Math.round(line * height);
    for (let y = top; y < height; y++)
      for (let x = 0; x < width; x++) {
        // 0 stands for a point without any surface, or for a scene not looked at yet; water covers
        // both.
        const far = seen?.far[x + y * width] ?? 0;
        if (far && far < near) continue;
        const deep = (y - top) / (height - top);
        // Waves grow towards the viewer: about 30 by 2 pixels at the line, nearly 150 by 11 at the
        // lower edge.
        const wave = clouds(x / (30 + deep * 120), (y - top) / (2 + deep * 9), 3, seed) - 0.5;
        const sx = Math.min(width - 1, Math.max(0, Math.round(x + wave * ripple * (2 + deep * 14))));
        // The mirrored picture is slightly squeezed: 100 rows below the line shows what is 92 rows
        // above it, before the ripple.
        const sy = Math.max(0, Math.round(top - (y - top) * 0.92 + wave * ripple * (1 + deep * 8)));
        const crest = smooth(0.12, 0.3, wave) * 0.12;
        const to = (x + y * width) * 4;
        for (let c = 0; c < 3; c++) {
          const mirrored = from[(sx + sy * width) * 4 + c]! * bright * (1 - deep * 0.45);
          image.data[to + c] = mirrored + tint[c]! * (0.35 + crest * 3 + deep * 0.2);
        }
      }
    g.putImageData(image, 0, 0);
  }

  /** Shafts of light that fall from a place of the picture. */
  shafts(x: number, y: number, { angle, spread, long, count, color, alpha, seed = 1 }: Shafts): void {
    const { g } = this;
    const [r, gr, b] = rgb(color);
    g.save();
    g.globalCompositeOperation = 'lighter';
    g.translate(x, y);
    for (let i = 0; i < count; i++) {
      const a = ((angle + (chance(i, 1, seed) - 0.5) * spread) * Math.PI) / 180;
      // Half the width at the far end, from 1.2 to 6.2 percent of the length, as `side` goes both
      // ways from the middle.
      const wide = (0.012 + chance(i, 2, seed) * 0.05) * long;
      const fade = g.createLinearGradient(0, 0, Math.cos(a) * long, Math.sin(a) * long);
      const strong = alpha * (0.3 + chance(i, 3, seed) * 0.7);
      fade.addColorStop(0, `rgba(${r},${gr},${b},${strong})`);
      fade.addColorStop(1, `rgba(${r},${gr},${b},0)`);
      g.fillStyle = fade;
      // The narrower second triangle adds to the first, so a shaft is brightest along its middle.
      for (const part of [1, 0.6]) {
        const side = wide * part;
        g.beginPath();
        g.moveTo(0, 0);
        g.lineTo(Math.cos(a) * long - Math.sin(a) * side, Math.sin(a) * long + Math.cos(a) * side);
        g.lineTo(Math.cos(a) * long + Math.sin(a) * side, Math.sin(a) * long - Math.cos(a) * side);
        g.fill();
      }
    }
    g.restore();
  }
}

interface Shafts {
  /** Degrees; 90 points down. */
  angle: number;
  /**
   * Degrees from the first to the last possible shaft: 20 around an angle of 90 gives 80 to 100.
   */
  spread: number;
  long: number;
  count: number;
  color: string;
  alpha: number;
  seed?: number;
}
