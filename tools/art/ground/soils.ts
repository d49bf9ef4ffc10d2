/** Grass, earth, cut stone, rock and lava, as squares that repeat. */
import { chance, clouds, noise, smooth } from '../paint/noise';
import { SIDE, type Texture, type Rgb, blend, carve, brush, css, P, u } from './carving';

export function grass(dark: Rgb, bright: Rgb, seed: number, flowers: Rgb[] = []): Texture {
  // The factor on the coordinates and the one on P must agree, or the noise would not close at the
  // borders of the square. The same pairing runs through the other soils.
  const base = carve(
    (x, y) => clouds(u(x) * 2, u(y) * 2, 4, seed, P * 2),
    (x, y, h) => blend(blend(dark, [60, 48, 30], 0.25 * noise(u(x), u(y), seed + 9, P)), bright, h * 0.4),
    0.8,
  );
  const bladed = brush(base, 15000, seed, (g, roll) => {
    // The power favors the dark tone: a roll of 0.5 becomes about 0.33.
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
  // Without flowers the second pass is skipped altogether.
  if (!flowers.length) return bladed;
  return brush(bladed, 420, seed + 3, (g, roll) => {
    const c = flowers[Math.floor(roll() * flowers.length)]!;
    // The limit is rolled anew on every pass. The first dab always comes, a third needs a roll
    // above 1/3, a fourth one above 2/3, and a fifth is impossible.
    for (let i = 0; i < 1 + roll() * 3; i++) {
      const x = (roll() - 0.5) * 14;
      const y = (roll() - 0.5) * 9;
      // The darker dab goes first and one pixel lower, so a rim of it remains visible as shade
      // under the bright one.
      g.fillStyle = css(c, 0.55, 0.9);
      g.fillRect(x - 1, y, 3, 2);
      g.fillStyle = css(c, 0.85 + roll() * 0.3);
      g.fillRect(x - 1, y - 1, 2.4, 2);
    }
  });
}

export function pebbles(base: Texture, color: Rgb, count: number, seed: number, large = 3): Texture {
  return brush(base, count, seed, (g, roll) => {
    // The cube makes most pebbles small: with large at 3, a roll of 0.5 gives a radius of about
    // 1.2, while the limit is 3.8.
    const r = 0.8 + roll() ** 3 * large;
    const tone = 0.7 + roll() * 0.5;
    g.fillStyle = 'rgba(0,0,0,0.35)';
    g.beginPath();
    // The end angle 7 is a little more than a full turn of 6.28, so the ellipse closes. Shadow,
    // body and light must be painted in this order, as each covers part of the one before.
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

/**
 * Heights below 0.25 all take the low color and those above 0.75 the high one, which gives clearer
 * patches than a plain blend.
 */
export const earth = (low: Rgb, high: Rgb, seed: number, relief = 3.4): Texture =>
  carve(
    (x, y) => clouds(u(x) * 2, u(y) * 2, 6, seed, P * 2),
    (_x, _y, h) => blend(low, high, smooth(0.25, 0.75, h)),
    relief,
  );

/** Rows of cut stones; every other row is shifted. */
export function stones(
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
  // Rounding makes a whole number of rows fit the square, so the real stone size is SIDE / rows
  // and may differ a little from tall. The columns work the same way.
  const rows = Math.round(SIDE / tall);
  const columns = Math.round(SIDE / wide);
  const place = (x: number, y: number) => {
    // Bending the point before the stone is looked up makes the joints wavy, while the stones
    // still fit together.
    const wx = x + (noise(u(x) * 4, u(y) * 4, seed, P * 4) - 0.5) * wavy;
    const wy = y + (noise(u(x) * 4, u(y) * 4, seed + 1, P * 4) - 0.5) * wavy;
    const row = Math.floor(wy / (SIDE / rows));
    // The row is wrapped first, so its own shift is the same where the square repeats; the
    // remainder is added to rows because it can be negative.
    const shift = chance(((row % rows) + rows) % rows, 5, seed) * 0.6 + (row % 2) * 0.5;
    const across = wx / (SIDE / columns) + shift;
    const column = Math.floor(across);
    const fx = (across - column) * (SIDE / columns);
    const fy = wy - row * (SIDE / rows);
    // Distance to the nearest of the four joints around the stone.
    const edge = Math.min(fx, SIDE / columns - fx, fy, SIDE / rows - fy);
    return {
      edge,
      id: chance(((column % columns) + columns) % columns, ((row % rows) + rows) % rows, seed + 2),
    };
  };
  return carve(
    (x, y) => {
      const { edge, id } = place(x, y);
      // The height climbs from the joint and is level from 2.6 inwards; id lifts some stones a
      // little above others.
      return (
        smooth(0.2, 2.6, edge) * (0.5 + id * 0.12) + clouds(u(x) * 4, u(y) * 4, 5, seed + 4, P * 4) * 0.36
      );
    },
    (x, y) => {
      const { edge, id } = place(x, y);
      const worn = clouds(u(x) * 2, u(y) * 2, 4, seed + 6, P * 2);
      let c = blend(low, high, id * 0.6 + worn * 0.5);
      if (moss) c = blend(c, moss, smooth(0.52, 0.72, worn) * 0.7);
      // The joint is blended in last, so it also covers the moss.
      return blend(joint, c, smooth(0, 1.6, edge));
    },
    relief,
  );
}

/** Ridged, broken rock; `steep` stretches it downwards for cliffs. */
export function crag(low: Rgb, high: Rgb, seed: number, steep = false, moss?: Rgb): Texture {
  // The larger factor across packs the features closely in x, which makes them look drawn out in
  // y.
  const [kx, ky] = steep ? [4, 1] : [2, 2];
  // Noise lies on a grid of squares; bending the ground first hides it.
  const bent = (x: number, y: number): [number, number] => [
    u(x) + (clouds(u(x), u(y), 3, seed + 11, P) - 0.5) * (steep ? 0.5 : 1.3),
    u(y) + (clouds(u(x), u(y), 3, seed + 17, P) - 0.5) * (steep ? 0.5 : 1.3),
  ];
  return carve(
    (x, y) => {
      const [bx, by] = bent(x, y);
      // One period serves both directions, so the smaller factor is used: when steep, x runs
      // through four periods and y through one, and both close at the border.
      const rough = clouds(bx * kx, by * ky, 6, seed, P * Math.min(kx, ky));
      // Highest where the noise crosses 0.5. Cubing leaves only a thin crest: noise 0.25 gives
      // 0.5, then 0.125.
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
      // Low places get moss sooner: a height of 0.2 adds 0.09 to the patch value.
      return blend(c, moss, smooth(0.5, 0.6, patch + (0.5 - h) * 0.3) * 0.8);
    },
    6,
  );
}

/** Plates of dark crust with fire between them. */
export function lava(): Texture {
  const seed = 900;
  const cells = 10;
  // Scatters one point in each cell and returns how much further the second nearest is than the
  // nearest. That is 0 on the border between two plates and grows towards their middles.
  const split = (x: number, y: number): number => {
    const px = (x / SIDE) * cells + (noise(u(x) * 2, u(y) * 2, seed, P * 2) - 0.5) * 1.2;
    const py = (y / SIDE) * cells * 1.3 + (noise(u(x) * 2, u(y) * 2, seed + 1, P * 2) - 0.5) * 1.2;
    // Both start beyond any distance the nine cells can give, so the first points tested replace
    // them.
    let [first, second] = [9, 9];
    const rows = Math.round(cells * 1.3);
    const ky = rows / (cells * 1.3);
    for (let oy = -1; oy <= 1; oy++)
      for (let ox = -1; ox <= 1; ox++) {
        const cx = Math.floor(px) + ox;
        const cy = Math.floor(py * ky) + oy;
        // The wrapped indices choose the point, but the distance uses the unwrapped cell, so
        // plates continue across the border of the square.
        const [ix, iy] = [((cx % cells) + cells) % cells, ((cy % rows) + rows) % rows];
        const d = Math.hypot(cx + chance(ix, iy, seed) - px, cy + chance(ix, iy, seed + 1) - py * ky);
        // The old nearest has to move to second place here, or the difference would be wrong.
        if (d < first) [first, second] = [d, first];
        else if (d < second) second = d;
      }
    return second - first;
  };
  return carve(
    (x, y) => smooth(0, 0.5, split(x, y)) * 0.8 + clouds(u(x) * 4, u(y) * 4, 3, seed + 5, P * 4) * 0.2,
    (x, y, h) => {
      // The limits are given in reverse, so low ground is hot: a height of 0.25 gives 0.5, and
      // clouds of 0.5 raise that to 0.59, enough for the fire colors.
      const hot = smooth(0.46, 0.04, h) + 0.3 * clouds(u(x), u(y), 3, seed + 9, P) - 0.06;
      return hot > 0.5
        ? blend([214, 66, 12], [255, 196, 84], smooth(0.62, 1.2, hot))
        : blend([38, 20, 18], [190, 40, 12], smooth(0.12, 0.5, hot));
    },
    1.1,
  );
}
