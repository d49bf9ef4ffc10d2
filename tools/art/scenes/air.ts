/** What far places are painted with: sky, clouds, mountains in mist, floating lanterns. */
import type { SKRSContext2D } from '@napi-rs/canvas';
import { rgb } from '../paint/colors';
import { chance, clouds, noise, smooth } from '../paint/noise';

/**
 * Paints the layers of a distant landscape onto a canvas of WIDTH by HEIGHT. `paintAir` computes
 * every pixel and overwrites the whole area, so it has to run first; hills, lanterns, mist and
 * embers then go on top in the order the caller chooses. Their places and shapes come from seeded
 * noise rather than from stored pictures. The functions share no state but the canvas.
 */
export const WIDTH = 1600;
export const HEIGHT = 900;

type Rgb = readonly [number, number, number];
const blend = (a: Rgb, b: Rgb, t: number): [number, number, number] => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
  a[2] + (b[2] - a[2]) * t,
];

export interface Air {
  /** From the top of the sky to the horizon. */
  sky: [string, string, string];
  cloud: string;
  moon: { x: number; y: number; radius: number; color: string };
  /** The nearest and the farthest hills. */
  near: string;
  far: string;
  /**
   * In pixels from the top. Heights in the sky are divided by it, so it must be above 0.
   */
  horizon: number;
  seed: number;
}

/** The sky with moon, stars and clouds, then ridge before ridge, each darker and with mist at its foot. */
export function paintAir(g: SKRSContext2D, air: Air): void {
  const image = g.createImageData(WIDTH, HEIGHT);
  const [top, middle, low] = air.sky.map(rgb) as [Rgb, Rgb, Rgb];
  const [cloud, near, far, light] = [air.cloud, air.near, air.far, air.moon.color].map(rgb) as [
    Rgb,
    Rgb,
    Rgb,
    Rgb,
  ];
  // The outlines depend only on the column, so they are computed once instead of for each pixel.
  // They run from the farthest to the nearest: without peaks, the first lies about 101 pixels
  // above the horizon and the last about 143 below it.
  const ridges = [0, 1, 2, 3, 4].map((i) => {
    const t = i / 4;
    const base = air.horizon + (i - 2.2) * 46 + t * t * 60;
    return {
      color: blend(far, near, t),
      line: Float32Array.from({ length: WIDTH }, (_, x) => {
        // Steep lone peaks, as along southern rivers.
        let peak = 0;
        for (let p = 0; p < 9; p++) {
          // Stretched by a tenth of the width on both sides, so that peaks can also stand half
          // outside the picture.
          const at = (chance(p, i, air.seed) * 1.2 - 0.1) * WIDTH;
          const wide = 44 + chance(p, i + 9, air.seed) * 96;
          const tall = (70 + chance(p, i + 19, air.seed) * 190) * (1 - t * 0.35);
          // The highest peak wins at each column. Adding them up would pile overlapping peaks into
          // towers.
          peak = Math.max(peak, tall * Math.exp(-(((x - at) / wide) ** 2)));
        }
        return base - peak - clouds(x / 60 + i * 50, i, 5, air.seed) * 70;
      }),
    };
  });
  for (let y = 0; y < HEIGHT; y++)
    for (let x = 0; x < WIDTH; x++) {
      // 0 at the top, 1 at the horizon and more below it. With a horizon of 600, row 330 gives
      // 0.55, where the middle colour is reached; the `Math.min` below holds the low colour under
      // the horizon.
      const v = y / air.horizon;
      let c = v < 0.55 ? blend(top, middle, v / 0.55) : blend(middle, low, Math.min(1, (v - 0.55) / 0.45));
      const away = Math.hypot(x - air.moon.x, y - air.moon.y) / air.moon.radius;
      // Full over the moon itself, then fading: at two radii from its centre about 0.54 is left.
      const shine = Math.exp(-Math.max(0, away - 1) * 0.62);
      // Stars come before moon and clouds, which thus cover them, and they grow fainter towards
      // the horizon.
      if (v < 0.8 && chance(x, y, 3) > 0.9993) c = blend(c, [255, 250, 230], 0.75 * (1 - v));
      c = blend(c, light, shine * 0.5);
      if (away < 1) {
        const face = 0.86 + 0.2 * clouds(x / 34, y / 34, 4, 8);
        c = blend(c, [light[0] * face, light[1] * face, light[2] * face], smooth(1, 0.985, away));
      }
      const drift = clouds(x / 330 + 3, y / 88 + 5, 6, air.seed + 1);
      // Clouds have a quarter of their strength at the top and all of it from the horizon down.
      const thick = smooth(0.5, 0.78, drift) * (0.25 + 0.75 * Math.min(1, v));
      c = blend(c, blend(cloud, light, shine * 0.8 + 0.15 * (1 - drift)), thick * 0.8);
      // From far to near: each ridge that reaches this pixel replaces the one behind it.
      for (const { color, line } of ridges) {
        const under = y - line[x]!;
        if (under < 0) continue;
        const trees = noise(x / 3.2, y / 4.5, 4) * 0.18 + noise(x / 17, y / 24, 5) * 0.16;
        // Mist thickens with the depth below the ridge line, from about 20 to 190 pixels, and
        // noise shifts that depth so that its edge isn't an even copy of the ridge.
        const mist = smooth(20, 190, under + clouds(x / 120, y / 50, 3, 6) * 60);
        c = blend(
          [color[0] * (0.82 + trees), color[1] * (0.82 + trees), color[2] * (0.82 + trees)],
          low,
          mist * 0.72,
        );
        // A thin lit rim, 2.4 pixels deep, sets each ridge off from the one behind.
        if (under < 2.4) c = blend(c, light, 0.28);
      }
      // Four bytes for each pixel: x 2 in row 1 starts at 1602 * 4 = 6408. The array itself rounds
      // fractions and limits values to 0 to 255.
      const to = (x + y * WIDTH) * 4;
      for (let i = 0; i < 3; i++) image.data[to + i] = c[i]!;
      image.data[to + 3] = 255;
    }
  g.putImageData(image, 0, 0);
}

/** A wooded hill between two places, its foot lost in mist. */
export function hill(
  g: SKRSContext2D,
  { from, to, top, foot, color }: { from: number; to: number; top: number; foot: number; color: string },
): void {
  const shade = g.createLinearGradient(0, top, 0, foot);
  shade.addColorStop(0, color);
  shade.addColorStop(0.5, color);
  // The appended `00` makes the colour transparent, so it must be given with six hex digits.
  shade.addColorStop(1, `${color}00`);
  g.fillStyle = shade;
  g.beginPath();
  g.moveTo(from, foot);
  for (let x = from; x <= to; x += 2) {
    const t = (x - from) / (to - from);
    // Cut off at 1, the curve gives steep flanks and a level top, from about 16 to 84 percent of
    // the width.
    const rise = Math.min(1, Math.sin(t * Math.PI) * 2.1);
    // The roughness has a weight of 1.2 at the ends but 0.2 on the top, where it shifts the line
    // by some 2 pixels at most, so the hill keeps close to `top`.
    g.lineTo(x, foot - (foot - top) * rise - (clouds(x / 14, 3, 4, 12) - 0.5) * 22 * (1.2 - rise));
  }
  // Steps of 2 can stop short of `to`; this point closes the foot in any case.
  g.lineTo(to, foot);
  g.fill();
}

/** A paper lantern that floats on its own warm air. */
export function skyLantern(g: SKRSContext2D, x: number, y: number, size: number): void {
  g.save();
  g.globalCompositeOperation = 'lighter';
  const halo = g.createRadialGradient(x, y, 0, x, y, size * 3.4);
  halo.addColorStop(0, 'rgba(255,150,50,0.5)');
  halo.addColorStop(0.35, 'rgba(255,110,30,0.16)');
  halo.addColorStop(1, 'rgba(255,90,20,0)');
  g.fillStyle = halo;
  g.fillRect(x - size * 3.4, y - size * 3.4, size * 6.8, size * 6.8);
  // The halo adds its light to the sky, but the paper must cover what is behind it, so normal
  // drawing returns first.
  g.globalCompositeOperation = 'source-over';
  const paper = g.createLinearGradient(0, y - size, 0, y + size);
  paper.addColorStop(0, '#8a3210');
  paper.addColorStop(0.55, '#f08a2a');
  paper.addColorStop(1, '#fff0b0');
  g.fillStyle = paper;
  g.beginPath();
  g.moveTo(x - size * 0.42, y + size);
  g.bezierCurveTo(x - size * 0.95, y - size * 0.1, x - size * 0.8, y - size * 1.1, x, y - size * 1.12);
  g.bezierCurveTo(x + size * 0.8, y - size * 1.1, x + size * 0.95, y - size * 0.1, x + size * 0.42, y + size);
  g.fill();
  g.restore();
}

/**
 * `keepOut` gets the centre of a lantern. Those it refuses are dropped, not moved, so fewer than
 * `count` may appear.
 */
export function skyLanterns(
  g: SKRSContext2D,
  count: number,
  seed: number,
  keepOut: (x: number, y: number) => boolean,
): void {
  // The powers favour small values: more lanterns hang high, and few are large. A chance of 0.5
  // gives a size of 6, though the largest reach 27.
  const list = Array.from({ length: count }, (_, i) => ({
    x: chance(i, 1, seed) * WIDTH,
    y: chance(i, 2, seed) ** 1.3 * HEIGHT * 0.72,
    size: 3 + chance(i, 3, seed) ** 3 * 24,
  }));
  // Small ones first, so that the large ones, which seem nearer, cover them.
  for (const { x, y, size } of list.sort((a, b) => a.size - b.size))
    if (!keepOut(x, y)) skyLantern(g, x, y, size);
}

/** Mist that lies in a band. */
export function mist(
  g: SKRSContext2D,
  y: number,
  height: number,
  color: string,
  alpha: number,
  seed: number,
): void {
  // Reads the painted pixels back to mix the mist into them, so it must follow what it is to veil.
  // At y 850 and a height of 100, only the 50 rows inside the picture are read.
  const image = g.getImageData(0, Math.max(0, y), WIDTH, Math.min(height, HEIGHT - y));
  const c = rgb(color);
  for (let row = 0; row < image.height; row++)
    for (let x = 0; x < WIDTH; x++) {
      // Measured against the full height, so a band cut off below keeps its shape instead of being
      // squeezed.
      const v = row / height;
      // The sine is 0 at the band's upper edge and fades again towards its lower one, so no hard
      // line shows.
      const a =
        alpha * Math.sin(v * Math.PI) ** 0.8 * smooth(0.28, 0.72, clouds(x / 240, (row + y) / 60, 5, seed));
      const to = (x + row * WIDTH) * 4;
      for (let i = 0; i < 3; i++) image.data[to + i] = image.data[to + i]! * (1 - a) + c[i]! * a;
    }
  g.putImageData(image, 0, Math.max(0, y));
}

/** Sparks in the air before the viewer. */
export function embers(g: SKRSContext2D, count: number, seed: number, color = '255,150,60'): void {
  g.save();
  g.globalCompositeOperation = 'lighter';
  for (let i = 0; i < count; i++) {
    const [x, y] = [chance(i, 1, seed) * WIDTH, chance(i, 2, seed) * HEIGHT];
    // The fourth power keeps most sparks tiny: a chance of 0.5 gives a radius of 2.3, against 14.5
    // at the most.
    const r = 1.5 + chance(i, 3, seed) ** 4 * 13;
    const spot = g.createRadialGradient(x, y, 0, x, y, r);
    // `color` is put between the brackets as it is, so it must be three numbers with commas, not a
    // hex colour.
    spot.addColorStop(0, `rgba(${color},${0.3 + chance(i, 4, seed) * 0.6})`);
    spot.addColorStop(1, `rgba(${color},0)`);
    g.fillStyle = spot;
    g.fillRect(x - r, y - r, r * 2, r * 2);
  }
  g.restore();
}
