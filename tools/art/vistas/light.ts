/** Lights what is seen: lamps and a sun with soft shadows, dark corners, gloss, fog, and haze around the lamps. */
import { look, LOOK } from '../solid/Mesh';
import { dot, mul, sub, unit, type Vec } from '../solid/vec';
import { chance } from '../paint/noise';
import type { Eye, Seen } from './Eye';
import type { Rays } from './Rays';

/**
 * Places and sizes are in centimetres, so `lit` and `reach` multiply `power` by 100 squared before
 * dividing by a squared distance.
 */
export interface Lamp {
  at: Vec;
  color: string;
  /** Its light on a surface one metre away. */
  power: number;
  /** Centimetres across: larger ones throw softer shadows. */
  size?: number;
  /** How much of its light hangs in the air. */
  haze?: number;
}

export interface Light {
  lamps?: Lamp[];
  /** Comes from a direction, far away. */
  sun?: { from: Vec; color: string; power: number; soft?: number };
  /** What falls in from above and below, everywhere. */
  above: string;
  /**
   * Mixed with `above` by how far a surface looks up: a wall gets half of each.
   */
  below: string;
  /** Hides what is far: nothing before `from`, all of it (or `most`) from `to` on. */
  fog?: { color: string; from: number; to: number; most?: number };
  /** What metal mirrors. */
  mirrored?: string;
}

/** Shadows are soft, so every third point is enough for them. */
const STEP = 3;
/**
 * Rays for each coarse point that tell how open it is; with 5 there are steps of 0.2, which
 * `smoothed` evens out.
 */
const CORNERS = 5;
/**
 * Centimetres: what stands farther away doesn't darken a corner.
 */
const REACH = 90;

const linear = (color: string): Vec => {
  const [r, g, b] = look({ color });
  return [r, g, b];
};

interface Reach {
  width: number;
  height: number;
  /** For each coarse point: how open it is, then how much of the sun and of each lamp reaches it. */
  values: Float32Array;
  channels: number;
}

/**
 * Sends the rays for one point in nine: some over the half ball around the normal, two to the sun
 * and two to each lamp. `smoothed` and `share` then spread the results over the picture.
 */
function reach(seen: Seen, rays: Rays, { lamps = [], sun }: Light): Reach {
  const { eye, far, normal } = seen;
  const [width, height] = [Math.ceil(eye.width / STEP), Math.ceil(eye.height / STEP)];
  // Channel 0 is openness, 1 the sun, and 2 + i lamp i.
  const channels = 2 + lamps.length;
  const values = new Float32Array(width * height * channels);
  const to = sun && unit(sun.from);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      // A coarse point stands for the middle of its three by three points: x = 2 is read at 7.
      // `smoothed` and `share` use the same rule and must change with it.
      const [fx, fy] = [Math.min(eye.width - 1, x * STEP + 1), Math.min(eye.height - 1, y * STEP + 1)];
      const at = fx + fy * eye.width;
      const d = far[at]!;
      const out = (x + y * width) * channels;
      if (!d) continue;
      const n: Vec = [normal[at * 3]!, normal[at * 3 + 1]!, normal[at * 3 + 2]!];
      const way = eye.way(fx, fy);
      // Rays start a little before the surface, or they would hit the triangle they come from. The
      // gap grows with the distance, to 2.3 at 400.
      const lift = 0.3 + d * 0.005;
      const [px, py, pz] = [0, 1, 2].map((i) => eye.from[i]! + way[i]! * d + n[i]! * lift) as [
        number,
        number,
        number,
      ];
      // From -0.5 to 0.5. The numbers given here are kept apart: 3 to 8 for the sun, 9 to 14 for
      // the lamps; 1 and 2 turn the half ball.
      const roll = (i: number): number => chance(x, y, i) - 0.5;
      let open = 0;
      for (let i = 0; i < CORNERS; i++) {
        // Over the half ball before the surface, most of them straight ahead.
        const a = ((i + chance(x, y, 1)) / CORNERS) * Math.PI * 2;
        // The root spreads the rays evenly over a disc, and lifting them onto the ball favours the
        // normal. The 0.98 keeps `w` at 0.199 or more, so no ray grazes the surface.
        const r = Math.sqrt((i * 0.37 + chance(x, y, 2)) % 1) * 0.98;
        const [u, v] = [Math.cos(a) * r, Math.sin(a) * r];
        const w = Math.sqrt(1 - r * r);
        // Builds two directions at right angles to the normal. Taking the sign of n[2] keeps the
        // divisor's size at 1 or more, even for a normal straight along the axis.
        const s = n[2] < 0 ? -1 : 1;
        const k = -1 / (s + n[2]);
        const m = n[0] * n[1] * k;
        const dir: Vec = [
          u * (1 + s * n[0] * n[0] * k) + v * m + w * n[0],
          u * s * m + v * (s + n[1] * n[1] * k) + w * n[1],
          -u * s * n[0] - v * n[1] + w * n[2],
        ];
        if (!rays.blocked(px, py, pz, dir[0], dir[1], dir[2], REACH)) open += 1 / CORNERS;
      }
      values[out] = open;
      // Surfaces turned clearly away from the sun keep 0 without a ray.
      if (to && dot(to, n) > -0.1) {
        const soft = sun.soft ?? 0.06;
        for (const i of [3, 6]) {
          const t = unit([to[0] + roll(i) * soft, to[1] + roll(i + 1) * soft, to[2] + roll(i + 2) * soft]);
          // Two rays of one half each give 0, 0.5 or 1; the values between come from smoothing.
          if (!rays.blocked(px, py, pz, t[0], t[1], t[2], 1e5)) values[out + 1]! += 0.5;
        }
      }
      lamps.forEach((lamp, i) => {
        const middle = sub(lamp.at, [px, py, pz]);
        // Leaves out lamps behind the surface and those too weak to matter: a power of 1 ends at
        // about 1580 centimetres.
        if (dot(middle, n) < 0 || (lamp.power * 1e4) / dot(middle, middle) < 0.004) return;
        const wide = lamp.size ?? 14;
        for (const k of [9, 12]) {
          // Aims at a random point around the lamp, up to half its size away along each axis,
          // which is what makes the shadow soft.
          const t = sub(lamp.at, [px - roll(k) * wide, py - roll(k + 1) * wide, pz - roll(k + 2) * wide]);
          const long = Math.hypot(...t);
          // What holds the flame throws no shadow.
          const free = Math.max(0, long - wide);
          if (!rays.blocked(px, py, pz, t[0] / long, t[1] / long, t[2] / long, free))
            values[out + 2 + i]! += 0.5;
        }
      });
    }
  return { width, height, values, channels };
}

/** Smooths the few rays over neighbours on the same surface. */
function smoothed(seen: Seen, { width, height, values, channels }: Reach, across: boolean): Float32Array {
  const { eye, far, normal } = seen;
  // Written apart from `values`, so that no point takes in neighbours already smoothed in this
  // pass.
  const out = new Float32Array(values.length);
  const fine = (x: number, y: number): number =>
    Math.min(eye.width - 1, x * STEP + 1) + Math.min(eye.height - 1, y * STEP + 1) * eye.width;
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const own = fine(x, y);
      const d = far[own]!;
      if (!d) continue;
      const to = (x + y * width) * channels;
      let sum = 0;
      for (let i = -4; i <= 4; i++) {
        const [nx, ny] = across ? [x + i, y] : [x, y + i];
        if (nx < 0 || ny < 0 || nx >= width || ny >= height) continue;
        const other = fine(nx, ny);
        const d2 = far[other]!;
        // The allowed gap grows with the distance, to 18 at 400, because neighbours on a slanted
        // floor lie farther apart there.
        if (!d2 || Math.abs(d2 - d) > 6 + d * 0.03) continue;
        const same =
          normal[own * 3]! * normal[other * 3]! +
          normal[own * 3 + 1]! * normal[other * 3 + 1]! +
          normal[own * 3 + 2]! * normal[other * 3 + 2]!;
        // Normals more than 60 degrees apart belong to different sides of an edge, and light must
        // not leak around it.
        if (same < 0.5) continue;
        // The point itself weighs 5, falling to 1 at four steps away.
        const weight = same * (5 - Math.abs(i));
        const from = (nx + ny * width) * channels;
        for (let c = 0; c < channels; c++) out[to + c]! += values[from + c]! * weight;
        sum += weight;
      }
      for (let c = 0; c < channels; c++) out[to + c]! /= sum || 1;
    }
  return out;
}

/** Linear light of every point, and how much of it hides what lies behind. */
export function lit(seen: Seen, rays: Rays, light: Light): Float32Array {
  const { eye, far, normal, look: looks } = seen;
  const { lamps = [], sun, fog } = light;
  const coarse = reach(seen, rays, light);
  // Rows and columns in turn, twice, cost far less than a full square. Together they gather from
  // up to 8 coarse points, or 24 fine ones, each way.
  for (const across of [true, false, true, false]) coarse.values = smoothed(seen, coarse, across);
  const { channels } = coarse;
  const [above, below, mist] = [light.above, light.below, fog?.color ?? '#000000'].map(linear) as [
    Vec,
    Vec,
    Vec,
  ];
  const mirrored = linear(light.mirrored ?? light.above);
  const sunny = sun && { to: unit(sun.from), color: mul(linear(sun.color), sun.power) };
  const burning = lamps.map((lamp) => ({ ...lamp, color: mul(linear(lamp.color), lamp.power * 1e4) }));
  const out = new Float32Array(eye.width * eye.height * 4);
  // This and `v` are used again for each point to spare memory, so both are set anew before use.
  const got = new Float32Array(channels);
  const v: [number, number, number] = [0, 0, 0];
  for (let y = 0; y < eye.height; y++)
    for (let x = 0; x < eye.width; x++) {
      const at = x + y * eye.width;
      const d = far[at]!;
      const way = eye.way(x, y);
      const long = Math.hypot(...way);
      v[0] = v[1] = v[2] = 0;
      // Without a surface, only the haze is added, and the 0 in the fourth value lets the backdrop
      // through.
      if (d) {
        share(seen, coarse, x, y, got);
        const [nx, ny, nz] = [normal[at * 3]!, normal[at * 3 + 1]!, normal[at * 3 + 2]!];
        const own = at * LOOK;
        const gloss = looks[own + 3]!;
        const metal = looks[own + 4]!;
        const [px, py, pz] = [eye.from[0] + way[0] * d, eye.from[1] + way[1] * d, eye.from[2] + way[2] * d];
        const [vx, vy, vz] = [-way[0] / long, -way[1] / long, -way[2] / long];
        // Even a wholly closed corner keeps 12 percent of the light from around.
        const open = 0.12 + 0.88 * got[0]!;
        const up = 0.5 + 0.5 * ny;
        // Near 0 where the surface faces the viewer, and up to 1 where it is seen from the side.
        const edge = (1 - Math.max(0, nx * vx + ny * vy + nz * vz)) ** 3;
        for (let i = 0; i < 3; i++) {
          const a = (above[i]! * up + below[i]! * (1 - up)) * open;
          v[i]! += looks[own + i]! * a * (1 - metal * 0.5);
          // Metal shows a bright band above a dark horizon; all else a little light at its edges.
          const band = Math.max(0, Math.sin((ny * 1.2 + nx * 0.5) * 3.2)) ** 2;
          v[i]! += mirrored[i]! * open * (metal * looks[own + i]! * (0.3 + 1.6 * band) + edge * 0.12);
        }
        // Adds one light to `v`. `part` is what its shadows leave of it, for lamps already divided
        // by the distance; surfaces turned away get nothing.
        const add = (tx: number, ty: number, tz: number, color: Vec, part: number): void => {
          const nl = nx * tx + ny * ty + nz * tz;
          if (nl <= 0 || part <= 0) return;
          const [hx, hy, hz] = [tx + vx, ty + vy, tz + vz];
          const nh = Math.max(0, (nx * hx + ny * hy + nz * hz) / (Math.hypot(hx, hy, hz) || 1));
          // Blinn's gloss, from the direction halfway between light and viewer. More gloss makes
          // the spot smaller and stronger: 0.5 gives a power of 41 and a factor of 1.1.
          const shine = nh ** (6 + gloss * 70) * gloss * 2.2;
          for (let i = 0; i < 3; i++) {
            const body = looks[own + i]!;
            v[i]! +=
              color[i]! *
              part *
              (nl * body * (1 - metal * 0.5) +
                shine * (metal ? body * 2.4 * metal + 0.3 * (1 - metal) : 0.35));
          }
        };
        if (sunny) add(sunny.to[0], sunny.to[1], sunny.to[2], sunny.color, got[1]!);
        burning.forEach((lamp, i) => {
          const [tx, ty, tz] = [lamp.at[0] - px, lamp.at[1] - py, lamp.at[2] - pz];
          const far2 = tx * tx + ty * ty + tz * tz;
          const k = 1 / Math.sqrt(far2);
          // The 500 keeps the light finite close to the lamp. At one metre it costs little: 10000
          // / 10500 leaves 95 percent.
          add(tx * k, ty * k, tz * k, lamp.color, got[2 + i]! / (far2 + 500));
        });
        // Light of the surface's own, which no shadow or openness dims; the fog after it still
        // does.
        for (let i = 0; i < 3; i++) v[i]! += looks[own + i]! * looks[own + 5]!;
        if (fog) {
          const t = Math.min(1, Math.max(0, (d - fog.from) / (fog.to - fog.from)));
          // Rises quickly and levels off: halfway between `from` and `to`, three quarters of
          // `most` is reached.
          const thick = t * (2 - t) * (fog.most ?? 1);
          for (let i = 0; i < 3; i++) v[i] = v[i]! * (1 - thick) + mist[i]! * thick;
        }
      }
      // Comes after the fog, which would otherwise cover the haze. `d` is measured straight ahead,
      // so it takes `long` to get the length of the way; 4000 stands in where no surface ends it.
      hang(eye, way, long, d ? d * long : 4000, burning, v);
      out.set(v, at * 4);
      out[at * 4 + 3] = d ? 1 : 0;
    }
  return out;
}

/** The light that hangs in the air between the viewer and what he sees. */
function hang(
  eye: Eye,
  way: Vec,
  long: number,
  end: number,
  lamps: (Omit<Lamp, 'color'> & { color: Vec })[],
  v: [number, number, number],
): void {
  for (const { at, color, haze = 0.4 } of lamps) {
    if (!haze) continue;
    const [x, y, z] = [at[0] - eye.from[0], at[1] - eye.from[1], at[2] - eye.from[2]];
    // How far along the way the point nearest to the lamp lies; below 0 when the lamp is behind.
    const along = (x * way[0] + y * way[1] + z * way[2]) / long;
    // The distance between lamp and way, held above 7.7 so that looking right into a lamp doesn't
    // divide by 0.
    const h = Math.sqrt(Math.max(60, x * x + y * y + z * z - along * along));
    // The sum of 1 / distance squared over the whole way, in closed form. With h = 100 and the
    // lamp 500 along, a way of 1000 gives 0.0275, and a wall at 500 leaves half of it.
    const sum = (Math.atan((end - along) / h) + Math.atan(along / h)) / h;
    for (let i = 0; i < 3; i++) v[i]! += color[i]! * haze * sum * 1.6e-4;
  }
}

/** The coarse values at a fine point, from the neighbours that lie on the same surface. */
function share(
  seen: Seen,
  { width, height, values, channels }: Reach,
  x: number,
  y: number,
  got: Float32Array,
): void {
  const { eye, far, normal } = seen;
  const at = x + y * eye.width;
  // The reverse of the rule in `reach`: x = 6 gives 1.67, between the coarse points at 4 and 7.
  const [gx, gy] = [(x - 1) / STEP, (y - 1) / STEP];
  const [x0, y0] = [Math.floor(gx), Math.floor(gy)];
  got.fill(0);
  let sum = 0;
  // The two bits of k choose left or right and upper or lower.
  for (let k = 0; k < 4; k++) {
    const cx = Math.min(width - 1, Math.max(0, x0 + (k & 1)));
    const cy = Math.min(height - 1, Math.max(0, y0 + (k >> 1)));
    const other =
      Math.min(eye.width - 1, cx * STEP + 1) + Math.min(eye.height - 1, cy * STEP + 1) * eye.width;
    if (!far[other]) continue;
    // Nearer points weigh more; the 0.98 leaves a small rest for one a whole step away.
    const near = (1 - Math.abs(gx - cx) * 0.98) * (1 - Math.abs(gy - cy) * 0.98);
    // At a distance of 400, a gap of 6.8 lowers the weight to 37 percent.
    const apart = Math.abs(far[other]! - far[at]!) / (2 + far[at]! * 0.012);
    const same =
      normal[at * 3]! * normal[other * 3]! +
      normal[at * 3 + 1]! * normal[other * 3 + 1]! +
      normal[at * 3 + 2]! * normal[other * 3 + 2]!;
    // The tiny addition keeps the sum above 0 when no neighbour fits, so thin things get an
    // average of what is around them.
    const weight = Math.max(0, near) * Math.exp(-apart) * Math.max(0.02, same) + 1e-6;
    const from = (cx + cy * width) * channels;
    for (let c = 0; c < channels; c++) got[c]! += values[from + c]! * weight;
    sum += weight;
  }
  // With no surface at any of the four, the point counts as open and fully lit instead of turning
  // black.
  if (sum) for (let c = 0; c < channels; c++) got[c]! /= sum;
  else got.fill(1);
}
