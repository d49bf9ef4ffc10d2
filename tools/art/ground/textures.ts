/** Squares of ground that repeat without a seam: grass, earth, stone and the like, with their heights. */
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { chance, clouds, dice, noise, smooth } from '../paint/noise';

export const SIDE = 512;

export interface Texture {
  /** Red, green, blue and height of each pixel, 0 to 255. */
  data: Uint8ClampedArray;
}

type Rgb = readonly [number, number, number];

export const rgb = (hex: string): Rgb => {
  const n = Number.parseInt(hex.slice(1), 16);
  return [n >> 16, (n >> 8) & 255, n & 255];
};

const blend = (a: Rgb, b: Rgb, t: number): Rgb => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
  a[2] + (b[2] - a[2]) * t,
];

/** A texture from a height and a colour at each place, lit from the upper left. */
function carve(
  height: (x: number, y: number) => number,
  color: (x: number, y: number, h: number) => Rgb,
  relief: number,
): Texture {
  const heights = new Float32Array(SIDE * SIDE);
  for (let y = 0; y < SIDE; y++) for (let x = 0; x < SIDE; x++) heights[x + y * SIDE] = height(x, y);
  const data = new Uint8ClampedArray(SIDE * SIDE * 4);
  for (let y = 0; y < SIDE; y++)
    for (let x = 0; x < SIDE; x++) {
      const at = x + y * SIDE;
      const h = heights[at]!;
      const dx = heights[((x + 1) % SIDE) + y * SIDE]! - heights[((x + SIDE - 1) % SIDE) + y * SIDE]!;
      const dy = heights[x + ((y + 1) % SIDE) * SIDE]! - heights[x + ((y + SIDE - 1) % SIDE) * SIDE]!;
      const lit = Math.max(0.25, Math.min(1.75, 1 + (dx * 0.75 + dy * 0.65) * relief));
      const c = color(x, y, h);
      for (let i = 0; i < 3; i++) data[at * 4 + i] = c[i]! * lit;
      data[at * 4 + 3] = h * 255;
    }
  return { data };
}

/** Strokes of a brush on top of a texture, going around its borders; each may also raise the height. */
function brush(
  base: Texture,
  count: number,
  seed: number,
  draw: (g: SKRSContext2D, roll: () => number) => void,
): Texture {
  const canvas = createCanvas(SIDE, SIDE);
  const g = canvas.getContext('2d');
  const image = g.createImageData(SIDE, SIDE);
  image.data.set(base.data);
  for (let i = 3; i < image.data.length; i += 4) image.data[i] = 255;
  g.putImageData(image, 0, 0);
  for (let i = 0; i < count; i++) {
    const x = chance(i, 1, seed) * SIDE;
    const y = chance(i, 2, seed) * SIDE;
    for (const ox of x < 24 ? [0, SIDE] : x > SIDE - 24 ? [0, -SIDE] : [0])
      for (const oy of y < 24 ? [0, SIDE] : y > SIDE - 24 ? [0, -SIDE] : [0]) {
        g.save();
        g.translate(x + ox, y + oy);
        draw(g, dice(seed * 7919 + i));
        g.restore();
      }
  }
  const painted = g.getImageData(0, 0, SIDE, SIDE).data;
  const data = new Uint8ClampedArray(base.data);
  for (let i = 0; i < data.length; i += 4) {
    const bright = (painted[i]! + painted[i + 1]! + painted[i + 2]!) / 3;
    for (let c = 0; c < 3; c++) data[i + c] = painted[i + c]!;
    data[i + 3] = base.data[i + 3]! * 0.4 + bright * 0.9;
  }
  return { data };
}

const css = (c: Rgb, k = 1, alpha = 1): string =>
  `rgba(${Math.round(c[0] * k)},${Math.round(c[1] * k)},${Math.round(c[2] * k)},${alpha})`;

const P = 8;
const u = (v: number): number => (v / SIDE) * P;

function grass(dark: Rgb, bright: Rgb, seed: number, flowers: Rgb[] = []): Texture {
  const base = carve(
    (x, y) => clouds(u(x) * 2, u(y) * 2, 4, seed, P * 2),
    (x, y, h) => blend(blend(dark, [60, 48, 30], 0.25 * noise(u(x), u(y), seed + 9, P)), bright, h * 0.4),
    0.8,
  );
  const bladed = brush(base, 15000, seed, (g, roll) => {
    const tone = blend(dark, bright, roll() ** 1.6);
    g.strokeStyle = css(tone, 0.75 + roll() * 0.45, 0.75);
    g.lineWidth = 0.8 + roll() * 0.7;
    const lean = (roll() - 0.45) * 6;
    const tall = 4 + roll() * 6;
    g.beginPath();
    g.moveTo(0, 0);
    g.quadraticCurveTo(lean * 0.2, -tall * 0.6, lean, -tall);
    g.stroke();
  });
  if (!flowers.length) return bladed;
  return brush(bladed, 420, seed + 3, (g, roll) => {
    const c = flowers[Math.floor(roll() * flowers.length)]!;
    for (let i = 0; i < 1 + roll() * 3; i++) {
      const x = (roll() - 0.5) * 14;
      const y = (roll() - 0.5) * 9;
      g.fillStyle = css(c, 0.55, 0.9);
      g.fillRect(x - 1, y, 3, 2);
      g.fillStyle = css(c, 0.85 + roll() * 0.3);
      g.fillRect(x - 1, y - 1, 2.4, 2);
    }
  });
}

function pebbles(base: Texture, color: Rgb, count: number, seed: number, large = 3): Texture {
  return brush(base, count, seed, (g, roll) => {
    const r = 0.8 + roll() ** 3 * large;
    const tone = 0.7 + roll() * 0.5;
    g.fillStyle = 'rgba(0,0,0,0.35)';
    g.beginPath();
    g.ellipse(r * 0.35, r * 0.4, r * 1.15, r * 0.8, 0, 0, 7);
    g.fill();
    g.fillStyle = css(color, tone * 0.8);
    g.beginPath();
    g.ellipse(0, 0, r, r * 0.7, roll(), 0, 7);
    g.fill();
    g.fillStyle = css(color, tone * 1.25, 0.8);
    g.beginPath();
    g.ellipse(-r * 0.25, -r * 0.25, r * 0.55, r * 0.35, 0, 0, 7);
    g.fill();
  });
}

const earth = (low: Rgb, high: Rgb, seed: number, relief = 3.4): Texture =>
  carve(
    (x, y) => clouds(u(x) * 2, u(y) * 2, 6, seed, P * 2),
    (_x, _y, h) => blend(low, high, smooth(0.25, 0.75, h)),
    relief,
  );

/** Rows of cut stones; every other row is shifted. */
function stones(
  low: Rgb,
  high: Rgb,
  joint: Rgb,
  {
    wide,
    tall,
    seed,
    moss,
    wavy = 4,
    relief = 1.7,
  }: { wide: number; tall: number; seed: number; moss?: Rgb; wavy?: number; relief?: number },
): Texture {
  const rows = Math.round(SIDE / tall);
  const columns = Math.round(SIDE / wide);
  const place = (x: number, y: number) => {
    const wx = x + (noise(u(x) * 4, u(y) * 4, seed, P * 4) - 0.5) * wavy;
    const wy = y + (noise(u(x) * 4, u(y) * 4, seed + 1, P * 4) - 0.5) * wavy;
    const row = Math.floor(wy / (SIDE / rows));
    const shift = chance(((row % rows) + rows) % rows, 5, seed) * 0.6 + (row % 2) * 0.5;
    const across = wx / (SIDE / columns) + shift;
    const column = Math.floor(across);
    const fx = (across - column) * (SIDE / columns);
    const fy = wy - row * (SIDE / rows);
    const edge = Math.min(fx, SIDE / columns - fx, fy, SIDE / rows - fy);
    return {
      edge,
      id: chance(((column % columns) + columns) % columns, ((row % rows) + rows) % rows, seed + 2),
    };
  };
  return carve(
    (x, y) => {
      const { edge, id } = place(x, y);
      return (
        smooth(0.2, 2.6, edge) * (0.5 + id * 0.12) + clouds(u(x) * 4, u(y) * 4, 5, seed + 4, P * 4) * 0.36
      );
    },
    (x, y) => {
      const { edge, id } = place(x, y);
      const worn = clouds(u(x) * 2, u(y) * 2, 4, seed + 6, P * 2);
      let c = blend(low, high, id * 0.6 + worn * 0.5);
      if (moss) c = blend(c, moss, smooth(0.52, 0.72, worn) * 0.7);
      return blend(joint, c, smooth(0, 1.6, edge));
    },
    relief,
  );
}

/** Ridged, broken rock; `steep` stretches it downwards for cliffs. */
function crag(low: Rgb, high: Rgb, seed: number, steep = false, moss?: Rgb): Texture {
  const [kx, ky] = steep ? [4, 1] : [2, 2];
  // Noise lies on a grid of squares; bending the ground first hides it.
  const bent = (x: number, y: number): [number, number] => [
    u(x) + (clouds(u(x), u(y), 3, seed + 11, P) - 0.5) * (steep ? 0.5 : 1.3),
    u(y) + (clouds(u(x), u(y), 3, seed + 17, P) - 0.5) * (steep ? 0.5 : 1.3),
  ];
  return carve(
    (x, y) => {
      const [bx, by] = bent(x, y);
      const rough = clouds(bx * kx, by * ky, 6, seed, P * Math.min(kx, ky));
      const ridge =
        1 -
        Math.abs(noise(bx * (steep ? 3 : 2), by * (steep ? 1 : 2), seed + 7, P * (steep ? 1 : 2)) * 2 - 1);
      return rough * 0.86 + ridge ** 3 * 0.14;
    },
    (x, y, h) => {
      const c = blend(low, high, smooth(0.15, 0.85, h));
      if (!moss) return c;
      const [bx, by] = bent(x, y);
      const patch = clouds(bx * 2, by * 2, 5, seed + 5, P * 2);
      return blend(c, moss, smooth(0.5, 0.6, patch + (0.5 - h) * 0.3) * 0.8);
    },
    6,
  );
}

/** Plates of dark crust with fire between them. */
function lava(): Texture {
  const seed = 900;
  const cells = 10;
  const split = (x: number, y: number): number => {
    const px = (x / SIDE) * cells + (noise(u(x) * 2, u(y) * 2, seed, P * 2) - 0.5) * 1.2;
    const py = (y / SIDE) * cells * 1.3 + (noise(u(x) * 2, u(y) * 2, seed + 1, P * 2) - 0.5) * 1.2;
    let [first, second] = [9, 9];
    const rows = Math.round(cells * 1.3);
    const ky = rows / (cells * 1.3);
    for (let oy = -1; oy <= 1; oy++)
      for (let ox = -1; ox <= 1; ox++) {
        const cx = Math.floor(px) + ox;
        const cy = Math.floor(py * ky) + oy;
        const [ix, iy] = [((cx % cells) + cells) % cells, ((cy % rows) + rows) % rows];
        const d = Math.hypot(cx + chance(ix, iy, seed) - px, cy + chance(ix, iy, seed + 1) - py * ky);
        if (d < first) [first, second] = [d, first];
        else if (d < second) second = d;
      }
    return second - first;
  };
  return carve(
    (x, y) => smooth(0, 0.5, split(x, y)) * 0.8 + clouds(u(x) * 4, u(y) * 4, 3, seed + 5, P * 4) * 0.2,
    (x, y, h) => {
      const hot = smooth(0.46, 0.04, h) + 0.3 * clouds(u(x), u(y), 3, seed + 9, P) - 0.06;
      return hot > 0.5
        ? blend([214, 66, 12], [255, 196, 84], smooth(0.62, 1.2, hot))
        : blend([38, 20, 18], [190, 40, 12], smooth(0.12, 0.5, hot));
    },
    1.1,
  );
}

export type TextureName =
  | 'grass'
  | 'flowers'
  | 'path'
  | 'flagstones'
  | 'sand'
  | 'ash'
  | 'planks'
  | 'rock'
  | 'cliff'
  | 'wall'
  | 'walltop'
  | 'lava'
  | 'bed';

export type LookName = 'town' | 'meadow' | 'cave' | 'scorched';

interface Palette {
  grass: [string, string];
  flowers: string[];
  path: [string, string];
  stone: [string, string, string];
  rock: [string, string];
  moss?: string;
  sand: [string, string];
}

const palettes: Record<LookName, Palette> = {
  town: {
    grass: ['#2f3d1d', '#7d8a3c'],
    flowers: ['#d9c766', '#c9584a', '#e6e0cc'],
    sand: ['#96784e', '#d0b488'],
    path: ['#5b4630', '#9a7d56'],
    stone: ['#5c564c', '#96907f', '#2b2620'],
    rock: ['#3d3a33', '#8a8471'],
    moss: '#4a5528',
  },
  meadow: {
    grass: ['#37431b', '#9a9440'],
    flowers: ['#e3d36e', '#c9783c', '#e8e4d4', '#d96a4a'],
    sand: ['#94784c', '#ccb084'],
    path: ['#5f4a30', '#a3855a'],
    stone: ['#57564c', '#8d8a78', '#27261e'],
    rock: ['#3f3d33', '#948d74'],
    moss: '#47592a',
  },
  cave: {
    grass: ['#1f2b26', '#42584a'],
    flowers: ['#5ad1c2', '#4a9ad4'],
    sand: ['#35333a', '#615e62'],
    path: ['#2e2a2c', '#5a5254'],
    stone: ['#36343c', '#67646e', '#141318'],
    rock: ['#1f1d25', '#55515f'],
  },
  scorched: {
    grass: ['#2f2a1c', '#6a5a34'],
    flowers: ['#a83a1c', '#d9782e'],
    sand: ['#4a3428', '#8c6446'],
    path: ['#3a2a22', '#75543c'],
    stone: ['#3c3330', '#6f5f56', '#171110'],
    rock: ['#241d1c', '#66534a'],
  },
};

export function drawTextures(look: LookName): Record<TextureName, Texture> {
  const p = palettes[look];
  const [dark, bright] = p.grass.map(rgb) as [Rgb, Rgb];
  const [low, high] = p.path.map(rgb) as [Rgb, Rgb];
  const [sandLow, sandHigh] = p.sand.map(rgb) as [Rgb, Rgb];
  const [stoneLow, stoneHigh, joint] = p.stone.map(rgb) as [Rgb, Rgb, Rgb];
  const [rockLow, rockHigh] = p.rock.map(rgb) as [Rgb, Rgb];
  const moss = p.moss ? rgb(p.moss) : undefined;
  return {
    grass: grass(dark, bright, 11),
    flowers: grass(dark, bright, 21, p.flowers.map(rgb)),
    path: pebbles(earth(low, high, 31), high, 1500, 32),
    flagstones: stones(
      blend(stoneLow, stoneHigh, 0.15),
      blend(stoneLow, stoneHigh, 0.8),
      blend(joint, stoneLow, 0.45),
      { wide: 64, tall: 37, seed: 41, relief: 1.15, wavy: 3, ...(moss && { moss }) },
    ),
    sand: pebbles(earth(sandLow, sandHigh, 51, 1.8), sandHigh, 300, 52, 2),
    ash: pebbles(earth([30, 27, 27], [92, 82, 76], 61), [90, 78, 72], 1300, 62),
    planks: stones([66, 45, 27], [128, 92, 56], [24, 15, 9], { wide: 256, tall: 16, seed: 71, wavy: 1 }),
    rock: crag(rockLow, rockHigh, 81, false, moss),
    cliff: crag(blend(rockLow, [0, 0, 0], 0.2), rockHigh, 91, true),
    wall: stones(blend(stoneLow, [0, 0, 0], 0.15), stoneHigh, joint, {
      wide: 34,
      tall: 15,
      seed: 101,
      ...(moss && { moss }),
    }),
    walltop: stones(stoneLow, blend(stoneHigh, [255, 244, 220], 0.12), joint, {
      wide: 42,
      tall: 26,
      seed: 111,
    }),
    lava: lava(),
    bed: pebbles(earth([38, 52, 50], [104, 112, 92], 121), [112, 116, 100], 1500, 122, 5),
  };
}
