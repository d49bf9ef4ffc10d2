/** Draws the large scenes behind windows, one for each family of features. */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { Easel } from './Easel';
import { type Camera, Eye, Seen } from './Eye';
import { type Light, lit } from './light';
import { Rays } from './Rays';
import { type Thing, World } from './world';

export interface Vista {
  camera: Camera;
  light: Light;
  things(): Thing[];
  /** What lies behind all things. */
  backdrop?(easel: Easel): void;
  /** What hangs in the air before them. */
  air?(easel: Easel): void;
  /** How bright all of it is; texts must stand out. */
  exposure?: number;
}

export interface VistaInput {
  /** A file of `places`. */
  name: string;
}

/** On the stage it is 880 by 508. */
const [WIDTH, HEIGHT] = [1100, 635];
/** Drawn larger, for smooth edges. */
const FINE = 1.2;

export async function drawVista({ name }: VistaInput): Promise<Drawing> {
  const { scene } = (await import(`./places/${name}.ts`)) as { scene: Vista };
  const canvas = paintVista(scene, FINE);
  return [[`resource/assets/scene/${name}.webp`, await canvas.encode('webp', 80)]];
}

function paintVista(vista: Vista, fine: number): Canvas {
  const eye = new Eye(vista.camera, Math.round(WIDTH * fine), Math.round(HEIGHT * fine));
  const canvas = createCanvas(eye.width, eye.height);
  const g = canvas.getContext('2d');
  const easel = new Easel(g, eye);
  vista.backdrop?.(easel);
  const world = new World(vista.things());
  if (world.corners.length) {
    const seen = new Seen(eye, world);
    easel.seen = seen;
    develop(canvas, softened(seen, lit(seen, new Rays(world), vista.light)), vista.exposure ?? 1);
  }
  vista.air?.(easel);
  const out = createCanvas(WIDTH, HEIGHT);
  const o = out.getContext('2d');
  o.imageSmoothingQuality = 'high';
  o.drawImage(canvas, 0, 0, WIDTH, HEIGHT);
  edges(out);
  return out;
}

/** Evens out the steps along the edges of things. */
function softened({ eye: { width, height }, far }: Seen, light: Float32Array): Float32Array {
  const out = light.slice();
  const around = [-width - 1, -width, -width + 1, -1, 0, 1, width - 1, width, width + 1];
  for (let y = 1; y < height - 1; y++)
    for (let x = 1; x < width - 1; x++) {
      const at = x + y * width;
      const d = far[at]!;
      const step = 1 + d * 0.01;
      const isEdge = [-1, 1, -width, width].some((by) => Math.abs(far[at + by]! - d) > step);
      if (!isEdge) continue;
      for (let c = 0; c < 4; c++) {
        let sum = 0;
        // One bright point would outshine its dark neighbours.
        for (const by of around) sum += Math.min(2, light[(at + by) * 4 + c]!) * (by === 0 ? 2 : 1);
        out[at * 4 + c] = sum / 10;
      }
    }
  return out;
}

/** Puts the light on the canvas; bright places shine over their surroundings. */
function develop(canvas: Canvas, light: Float32Array, exposure: number): void {
  const { width, height } = canvas;
  const g = canvas.getContext('2d');
  const image = g.getImageData(0, 0, width, height);
  const bright = createCanvas(Math.ceil(width / 4), Math.ceil(height / 4));
  const b = bright.getContext('2d');
  const shine = b.createImageData(bright.width, bright.height);
  for (let i = 0; i < light.length; i += 4) {
    const solid = light[i + 3]!;
    const [x, y] = [(i / 4) % width, Math.floor(i / 4 / width)];
    for (let c = 0; c < 3; c++) {
      const behind = (1 - solid) * (image.data[i + c]! / 255) ** 2.2;
      const value = behind + light[i + c]! * exposure;
      image.data[i + c] = 255 * (1 - Math.exp(-value * 1.25)) ** (1 / 2.2);
      if (x % 4 === 2 && y % 4 === 2)
        shine.data[((x >> 2) + (y >> 2) * bright.width) * 4 + c] = Math.max(0, value - 0.55) * 170;
    }
    image.data[i + 3] = 255;
    if (x % 4 === 2 && y % 4 === 2) shine.data[((x >> 2) + (y >> 2) * bright.width) * 4 + 3] = 255;
  }
  g.putImageData(image, 0, 0);
  b.putImageData(shine, 0, 0);
  g.save();
  g.globalCompositeOperation = 'lighter';
  g.imageSmoothingQuality = 'high';
  for (const [soft, alpha] of [
    [6, 0.5],
    [22, 0.45],
  ] as const) {
    g.filter = `blur(${(soft * width) / 1100}px)`;
    g.globalAlpha = alpha;
    g.drawImage(bright, 0, 0, width, height);
  }
  g.restore();
}

/** The picture sinks into the window's dark ground at its edges. */
function edges(canvas: Canvas): void {
  const { width, height } = canvas;
  const g = canvas.getContext('2d');
  const dark = g.createRadialGradient(
    width / 2,
    height * 0.46,
    height * 0.35,
    width / 2,
    height / 2,
    width * 0.62,
  );
  dark.addColorStop(0, 'rgba(14,9,6,0)');
  dark.addColorStop(0.6, 'rgba(14,9,6,0.35)');
  dark.addColorStop(1, 'rgba(14,9,6,0.85)');
  g.fillStyle = dark;
  g.fillRect(0, 0, width, height);
}
