/** An old map with burnt edges. */
import { chance, clouds, dice, smooth } from '../../paint/noise';
import type { Easel } from '../Easel';
import type { Vista } from '../draw';

/** Paper that time and fire have eaten, on a dark table. */
function paper({ g, width, height }: Easel): void {
  const image = g.createImageData(width, height);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const [u, v] = [x / width, y / height];
      // Distance to the nearest edge, with all four measured in picture widths, so the burnt
      // border is equally broad on every side.
      const rim = Math.min(u, 1 - u, (v * height) / width, ((1 - v) * height) / width);
      const bite = clouds(u * 9 + 4, v * 6 + 4, 6, 5) * 0.05 + clouds(u * 40, v * 26, 3, 7) * 0.012;
      // Above 0 is paper, below 0 is table. The noise eats at most about 0.066 of the width.
      const inside = rim - bite - 0.004;
      const old = clouds(u * 5 + 30, v * 4 + 30, 6, 8);
      // One noise is finer across and the other finer downwards, so the threads seem to cross.
      const fibre = clouds(u * 240, v * 60, 2, 9) * 0.1 + clouds(u * 30, v * 180, 2, 10) * 0.08;
      // Two upright folds and one level fold divide the map into six panels.
      const fold = Math.min(Math.abs(u - 0.335), Math.abs(u - 0.665), Math.abs(v - 0.5) * 0.6);
      // The limits are reversed: full strength on the fold, nothing from 0.006 away.
      const crease = smooth(0.006, 0, fold) * 0.16;
      const burnt = smooth(0.026, 0, inside);
      const k = (0.5 + old * 0.3 + fibre - crease) * (1 - burnt * 0.9) * 0.7;
      // A thin bell around the paper's edge. The second factor lets only some stretches of it
      // glow.
      const ember =
        Math.exp(-(((inside - 0.001) / 0.0022) ** 2)) * smooth(0.42, 0.66, clouds(u * 16, v * 11, 3, 12));
      const wood = 0.1 + clouds(u * 3, v * 60, 5, 3) * 0.13;
      // Blends paper into table over a narrow band, so the edge isn't jagged.
      const on = smooth(-0.0015, 0.0008, inside);
      const to = (x + y * width) * 4;
      image.data[to] = (214 * k + ember * 240) * on + 120 * wood * (1 - on);
      image.data[to + 1] = (170 * k + ember * 96) * on + 78 * wood * (1 - on);
      image.data[to + 2] = (112 * k + ember * 20) * on + 52 * wood * (1 - on);
      image.data[to + 3] = 255;
    }
  g.putImageData(image, 0, 0);
}

/** Ink as a brush leaves it: a line that swells and thins. */
function stroke(
  { g, width }: Easel,
  points: [number, number][],
  thick: number,
  alpha = 0.5,
  color = '46,24,10',
): void {
  // Thickness is given for a picture 1100 wide; at 2200 it doubles.
  const k = width / 1100;
  g.lineCap = 'round';
  // Each piece is a path of its own, because a path has only one width and colour. The round caps
  // close the joints. Fewer than two points draw nothing.
  for (let i = 1; i < points.length; i++) {
    const press = 0.45 + 0.75 * Math.sin((i / points.length) * Math.PI) + chance(i, points.length, 4) * 0.3;
    g.strokeStyle = `rgba(${color},${alpha * (0.7 + chance(i, 7, 2) * 0.3)})`;
    g.lineWidth = thick * press * k;
    g.beginPath();
    g.moveTo(points[i - 1]![0], points[i - 1]![1]);
    g.lineTo(points[i]![0], points[i]![1]);
    g.stroke();
  }
}

function mountain(easel: Easel, x: number, y: number, size: number, seed: number): void {
  const { g } = easel;
  const roll = dice(seed);
  const peaks = 2 + Math.floor(roll() * 2);
  for (let p = 0; p < peaks; p++) {
    // Peaks spread evenly about x: three stand at -0.8, 0 and 0.8 of the size, two at -0.4 and
    // 0.4.
    const [px, tall, wide] = [
      x + (p - (peaks - 1) / 2) * size * 0.8,
      size * (0.8 + roll() * 0.7),
      size * (0.55 + roll() * 0.2),
    ];
    const outline = Array.from({ length: 27 }, (_, i): [number, number] => {
      // Runs from -1 to 1, so point 13 of the 27 is the summit.
      const t = i / 13 - 1;
      return [px + t * wide, y - tall * (1 - Math.abs(t)) ** 1.25 - clouds(i / 3, p, 3, seed) * size * 0.2];
    });
    // The wash fades out towards the foot, so the straight line that closes the fill hardly shows.
    const wash = g.createLinearGradient(0, y - tall, 0, y);
    wash.addColorStop(0, 'rgba(70,40,18,0.4)');
    wash.addColorStop(1, 'rgba(70,40,18,0)');
    g.fillStyle = wash;
    g.beginPath();
    for (const at of outline) g.lineTo(...at);
    g.fill();
    stroke(easel, outline, 3.2);
    for (let i = 0; i < 5; i++) {
      // Starts at points 13, 15, 17, 19 and 21, so only the right slope is hatched. The outline
      // needs at least 22 points for this.
      const from = outline[13 + i * 2]!;
      stroke(
        easel,
        Array.from({ length: 7 }, (_, k): [number, number] => [
          from[0] - k * size * 0.012,
          from[1] + k * size * 0.055,
        ]),
        1.6,
        0.34,
      );
    }
  }
}

/**
 * Paints from the bottom up. The paper has to come first because it replaces every pixel. River,
 * mountains, the red way and the rose follow, and the candle-coloured light goes over them all.
 * Places are shares of the picture, so the map fits any size.
 */
function draw(easel: Easel): void {
  const { g, width, height } = easel;
  paper(easel);
  const at = (u: number, v: number): [number, number] => [u * width, v * height];
  const river = Array.from({ length: 90 }, (_, i) => {
    const t = i / 89;
    return at(0.13 + t * 0.76, 0.83 - t * 0.52 + Math.sin(t * 9) * 0.055 + Math.sin(t * 23) * 0.014);
  });
  // A broad, pale band for the water; the two thin strokes after it, shifted up and down, are its
  // banks.
  stroke(easel, river, 15, 0.2, '60,74,74');
  stroke(
    easel,
    river.map(([x, y]) => [x, y - height * 0.011]),
    1.8,
    0.42,
  );
  stroke(
    easel,
    river.map(([x, y]) => [x, y + height * 0.011]),
    1.8,
    0.42,
  );
  for (const [u, v, size, seed] of [
    [0.17, 0.38, 62, 2],
    [0.27, 0.28, 50, 3],
    [0.37, 0.4, 44, 4],
    [0.56, 0.24, 54, 5],
    [0.67, 0.3, 44, 6],
    [0.84, 0.56, 64, 7],
    [0.74, 0.7, 50, 8],
    [0.63, 0.83, 42, 9],
    [0.28, 0.66, 40, 10],
    [0.88, 0.82, 40, 11],
  ] as const)
    mountain(easel, ...at(u, v), (size * width) / 1100, seed);
  // The way that somebody marked in red, from camp to camp.
  const way = Array.from({ length: 70 }, (_, i) => {
    const t = i / 69;
    return at(0.2 + t * 0.57, 0.56 + Math.sin(t * 7 + 1) * 0.1 - t * 0.1);
  });
  // A dash spans three points and the next starts four later, so dashes and gaps both cover two
  // steps. The last ends at point 66, short of the cross at 69.
  for (let i = 0; i < way.length - 2; i += 4) stroke(easel, way.slice(i, i + 3), 5, 0.62, '140,30,14');
  for (const i of [0, 23, 46, 69]) {
    const [x, y] = way[i]!;
    const r = (10 * width) / 1100;
    if (i === 69)
      for (const s of [-1, 1])
        stroke(
          easel,
          [
            [x - r * 1.5, y - r * 1.5 * s],
            [x, y],
            [x + r * 1.5, y + r * 1.5 * s],
          ],
          8,
          0.75,
          '150,26,12',
        );
    else {
      g.strokeStyle = 'rgba(140,30,14,0.65)';
      g.lineWidth = r * 0.34;
      g.beginPath();
      // An end angle of 7 is more than a full turn, about 6.28, so the circle closes.
      g.arc(x, y, r, 0, 7);
      g.stroke();
    }
  }
  rose(easel, ...at(0.865, 0.24), height * 0.11);
  const warm = g.createRadialGradient(
    width * 0.16,
    height * 0.04,
    0,
    width * 0.16,
    height * 0.04,
    width * 0.8,
  );
  warm.addColorStop(0, 'rgba(255,170,80,0.3)');
  warm.addColorStop(0.4, 'rgba(255,140,50,0.08)');
  // The last colour also holds beyond the radius, so the far corners stay dark.
  warm.addColorStop(1, 'rgba(0,0,0,0.32)');
  g.fillStyle = warm;
  g.fillRect(0, 0, width, height);
}

/** Where north is. */
function rose(easel: Easel, x: number, y: number, r: number): void {
  const { g } = easel;
  g.save();
  g.translate(x, y);
  g.strokeStyle = 'rgba(56,28,10,0.6)';
  for (const [ring, wide] of [
    [0.72, 0.03],
    [0.64, 0.012],
    [0.3, 0.02],
  ] as const) {
    g.lineWidth = r * wide;
    g.beginPath();
    g.arc(0, 0, r * ring, 0, 7);
    g.stroke();
  }
  for (let i = 0; i < 8; i++) {
    // Saved for each point, so the turns don't add up. Even points are long, odd ones 0.6 of that.
    g.save();
    g.rotate((i * Math.PI) / 4);
    const long = i % 2 ? 0.6 : 1;
    for (const side of [-1, 1]) {
      // The two halves differ in colour, which makes each point look folded.
      g.fillStyle = side > 0 ? 'rgba(56,28,10,0.62)' : 'rgba(150,60,24,0.5)';
      g.beginPath();
      g.moveTo(0, -r * long);
      g.lineTo(side * r * 0.12, -r * 0.14);
      g.lineTo(0, 0);
      g.fill();
    }
    g.restore();
  }
  g.restore();
}

export const scene: Vista = {
  camera: { from: [0, 0, 100], to: [0, 0, 0], angle: 40 },
  light: { above: '#000000', below: '#000000' },
  backdrop: draw,
  // With no meshes, the backdrop is all there is to see.
  things: () => [],
};
