/** Gives each point its colour: light and shadow, gloss, glow, a rim, dark inner edges. */
import { LOOK } from './Mesh';
import type { Points } from './Points';
import type { Sun } from './Sun';
import type { Placed } from './place';
import { type View, type Picture, LIGHT } from './scene';
import { unit, type Vec } from './vec';

/**
 * Comes from the right, above and behind the model, opposite the main light, so it catches the
 * outline on the shadow side.
 */
const RIM = unit([0.75, 0.35, -0.55]);
const WARM: Vec = [1.08, 0.98, 0.82];
const COOL: Vec = [0.72, 0.88, 1.25];
const EARTH: Vec = [1.1, 0.85, 0.6];
const COLD: Vec = [0.6, 0.85, 1.2];
const AROUND = Array.from({ length: 8 }, (_, k) => [Math.cos(k * 0.785), Math.sin(k * 0.785)] as const);

/**
 * Colours each fine point, adds it to its pixel in `sum`, then averages and tones the pixels.
 * `placed` must keep the order in which it was drawn into `points`, because `owner` indexes it,
 * and `sun` must already hold all casters.
 */
export function shade(points: Points, placed: Placed[], sun: Sun, view: View): Picture {
  const { width, height, depth, fine } = points;
  const sin = Math.sin((view.pitch * Math.PI) / 180);
  const cos = Math.cos((view.pitch * Math.PI) / 180);
  // Halfway between the light and the direction to the viewer; a normal along it gives the
  // strongest gloss.
  const half = unit([LIGHT[0], LIGHT[1] + sin, LIGHT[2] + cos]);
  const scale = view.scale * fine;
  // Three pixels, in fine points. The loops leave out a border of this width, so the ring and edge
  // lookups stay inside the buffer.
  const near = Math.round(fine * 3);
  const ring = AROUND.map(([x, y]) => Math.round(x * near) + Math.round(y * near) * width);
  const opens = new Float32Array(view.width * view.height);
  const lits = new Float32Array(view.width * view.height);
  const sum = new Float32Array(view.width * view.height * 4);
  const look = new Float32Array(LOOK);
  for (let y = near; y < height - near; y++)
    for (let x = near; x < width - near; x++) {
      const at = x + y * width;
      const d = depth[at]!;
      if (d < -1e8) continue;
      const owner = placed[points.owner[at]!]!;
      // A hidden mesh has already won the depth test here, so skipping it leaves a hole in
      // whatever lies behind.
      if (owner.hidden) continue;
      const { corners, look: looks } = owner.mesh;
      const f = points.face[at]!;
      const a = corners[f]!;
      const b = corners[f + 1]!;
      const c = corners[f + 2]!;
      const sb = points.shareB[at]!;
      const sc = points.shareC[at]!;
      const sa = 1 - sb - sc;
      const n = owner.normals;
      let nx = n[a * 3]! * sa + n[b * 3]! * sb + n[c * 3]! * sc;
      let ny = n[a * 3 + 1]! * sa + n[b * 3 + 1]! * sb + n[c * 3 + 1]! * sc;
      let nz = n[a * 3 + 2]! * sa + n[b * 3 + 2]! * sb + n[c * 3 + 2]! * sc;
      for (let i = 0; i < LOOK; i++)
        look[i] = looks[a * LOOK + i]! * sa + looks[b * LOOK + i]! * sb + looks[c * LOOK + i]! * sc;
      // Inner sides of cloth and the like turn towards the viewer.
      const l = (ny * sin + nz * cos < -0.05 ? -1 : 1) / (Math.sqrt(nx * nx + ny * ny + nz * nz) || 1);
      nx *= l;
      ny *= l;
      nz *= l;
      // Hollows and shadows are soft: one look for each pixel is enough.
      const pixel = ((x / fine) | 0) + ((y / fine) | 0) * view.width;
      let open = opens[pixel]!;
      const nl = nx * LIGHT[0] + ny * LIGHT[1] + nz * LIGHT[2];
      // 0 means not yet worked out. A finished value is at least 0.25, so the two cannot be
      // confused.
      if (open === 0) {
        let hollow = 0;
        for (let k = 0; k < 8; k++) {
          const over = depth[at + ring[k]!]! - d;
          // Only neighbours 1.5 to 30 cm nearer to the viewer close a hollow, with full effect
          // from 7 cm. Four of them 3.5 cm nearer give 0.25, so `open` becomes 0.8125.
          if (over > 1.5 && over < 30) hollow += Math.min(1, over / 7) / 8;
        }
        opens[pixel] = open = 1 - 0.75 * hollow;
        const px = (x + 0.5 - view.originX * fine) / scale;
        const up = (view.originY * fine - y - 0.5) / scale;
        // Undoes the pitch to get from picture and depth back to the space of the light. The 1.5
        // cm step along the normal keeps a surface from shading itself.
        lits[pixel] = sun.reach(px + nx * 1.5, up * cos + d * sin + ny * 1.5, -up * sin + d * cos + nz * 1.5);
      }
      const lit = lits[pixel]!;
      const edge =
        depth[at + 1]! - d > 5 ||
        depth[at - 1]! - d > 5 ||
        depth[at + width]! - d > 5 ||
        depth[at - width]! - d > 5;
      const gloss = look[3]!;
      const metal = look[4]!;
      const facing = Math.max(0, ny * sin + nz * cos);
      // The light wraps a little past the side, fading out at nl = -0.15, and full shadow still
      // leaves a tenth of it.
      const key = Math.max(0, (nl + 0.15) / 1.15) * (0.1 + 0.9 * lit) * 1.9 * (1 - metal * 0.45);
      const sky = (0.5 + 0.5 * ny) * 0.42 * open;
      const earth = (0.5 - 0.5 * ny) * 0.2 * open;
      const rim = Math.max(0, nx * RIM[0] + ny * RIM[1] + nz * RIM[2]) * (1 - facing) ** 2 * 1.5;
      const nh = Math.max(0, nx * half[0] + ny * half[1] + nz * half[2]);
      const shine = nh ** (6 + gloss * 60) * gloss * 1.7 * (0.1 + 0.9 * lit);
      // Metal mirrors a bright band of sky above a dark horizon.
      const mirror =
        metal && metal * (0.2 + Math.max(0, Math.sin((ny * 1.2 + nx * 0.5) * 3.2)) ** 2) * open * 1.2;
      const dark = edge ? 0.42 : 1;
      const to = pixel * 4;
      for (let i = 0; i < 3; i++) {
        const own = look[i]!;
        const white = own * metal * 2.2 + 0.5 * (1 - metal);
        const value =
          own * (key * WARM[i]! + sky * COOL[i]! + earth * EARTH[i]! + mirror) +
          shine * white * WARM[i]! +
          rim * (0.12 + own) * COLD[i]!;
        // Glow is added after `dark`, so edges do not dim it. The cap keeps one very bright point
        // from ruling its pixel's average.
        sum[to + i]! += Math.min(1.6, value * dark + own * look[5]!);
      }
      sum[to + 3]!++;
    }
  const out = new Uint8ClampedArray(sum.length);
  for (let i = 0; i < sum.length; i += 4) {
    const count = sum[i + 3]!;
    if (!count) continue;
    // Dividing by the points that were hit, not by all of them, keeps colour from darkening at the
    // outline; alpha carries the coverage. With `fine` at 3, 5 hits of 9 give alpha 142.
    for (let c = 0; c < 3; c++) out[i + c] = TONES[Math.min(1024, Math.round((sum[i + c]! / count) * 512))]!;
    out[i + 3] = (255 * count) / (fine * fine);
  }
  return { width: view.width, height: view.height, data: out };
}

/** Bright light is softened instead of cut off. */
const TONES = Uint8ClampedArray.from({ length: 1025 }, (_, i) => {
  // Index 512 stands for brightness 1. Up to 0.6 the tone is straight, then it bends towards 1
  // without a kink; brightness 1 becomes about 0.853, and 237 after gamma.
  const v = i / 512;
  return 255 * (v < 0.6 ? v : 0.6 + 0.4 * (1 - Math.exp((0.6 - v) / 0.4))) ** (1 / 2.2);
});
