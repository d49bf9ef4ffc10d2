/** Draws meshes as small painted pictures: light from the upper left, soft shadows, a rim and dark inner edges. */
import { LOOK, type Mesh } from './Mesh';
import { apply, cross, type Turn, turn, unit, type Vec } from './vec';

/** Where each bone is, and how it is turned from its rest. */
export interface Pose {
  turns: Turn[];
  places: Vec[];
}

export interface View {
  /** Degrees to the model's left. */
  yaw: number;
  /** Degrees that the viewer looks down. */
  pitch: number;
  /** Pixels a centimetre. */
  scale: number;
  width: number;
  height: number;
  /** Where the model's origin stands on the picture. */
  originX: number;
  originY: number;
  /** Points drawn for one pixel, across and down: 3 unless told. */
  fine?: number;
}

export interface Picture {
  width: number;
  height: number;
  /** Red, green, blue, alpha; not premultiplied. */
  data: Uint8ClampedArray;
  /** Where this piece lies on the whole picture. */
  left?: number;
  top?: number;
}

export interface Drawn {
  mesh: Mesh;
  /** Only hides what is behind it. */
  hidden?: boolean;
}

export interface Scene {
  drawn: Drawn[];
  /** Rest places of the bones. */
  rest: Vec[];
  pose: Pose;
}

export const LIGHT = unit([-0.62, 0.8, 0.5]);
const RIM = unit([0.75, 0.35, -0.55]);
const SUN_X = unit([LIGHT[2], 0, -LIGHT[0]]);
const SUN_Y = cross(LIGHT, SUN_X);

export interface Placed {
  mesh: Mesh;
  hidden: boolean;
  places: Float32Array;
  normals: Float32Array;
}

export function render(scene: Scene, view: View): Picture {
  const facing = turn(view.yaw);
  const placed = scene.drawn.map((d) => place(d, scene, facing));
  const sun = new Sun(view);
  for (const p of placed) sun.cast(p);
  const part = bounds(placed, view);
  const points = new Points(part);
  placed.forEach((p, i) => points.draw(p, i));
  return {
    ...shade(points, placed, sun, part),
    left: Math.round(view.originX - part.originX),
    top: Math.round(view.originY - part.originY),
  };
}

/** The piece of the view that has something on it, with a margin for what looks around each point. */
function bounds(placed: Placed[], view: View): View {
  const sin = Math.sin((view.pitch * Math.PI) / 180);
  const cos = Math.cos((view.pitch * Math.PI) / 180);
  let [left, top, right, bottom] = [1e9, 1e9, -1e9, -1e9];
  for (const { hidden, places } of placed) {
    if (hidden) continue;
    for (let i = 0; i < places.length; i += 3) {
      const x = places[i]!;
      const y = places[i + 2]! * sin - places[i + 1]! * cos;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      if (y > bottom) bottom = y;
    }
  }
  const x0 = Math.max(0, Math.floor(view.originX + left * view.scale) - 4);
  const y0 = Math.max(0, Math.floor(view.originY + top * view.scale) - 4);
  const x1 = Math.min(view.width, Math.ceil(view.originX + right * view.scale) + 4);
  const y1 = Math.min(view.height, Math.ceil(view.originY + bottom * view.scale) + 4);
  return {
    ...view,
    width: Math.max(9, x1 - x0),
    height: Math.max(9, y1 - y0),
    originX: view.originX - x0,
    originY: view.originY - y0,
  };
}

/** Moves the mesh's corners by the bones, then turns the whole model. */
export function place({ mesh, hidden = false }: Drawn, { rest, pose }: Scene, facing: Turn): Placed {
  const { place: from, normal, weights, bones } = mesh;
  const count = from.length / 3;
  const places = new Float32Array(count * 3);
  const normals = new Float32Array(count * 3);
  const m = new Float32Array(rest.length * 12);
  rest.forEach((r, i) => {
    const t = pose.turns[i]!;
    const at = apply(facing, pose.places[i]!);
    const back = apply(facing, apply(t, r));
    t.forEach((column, c) => m.set(apply(facing, column), i * 12 + c * 3));
    m.set([at[0] - back[0], at[1] - back[1], at[2] - back[2]], i * 12 + 9);
  });
  for (let i = 0; i < count; i++) {
    const a = i * 3;
    const x = from[a]!;
    const y = from[a + 1]!;
    const z = from[a + 2]!;
    const nx = normal[a]!;
    const ny = normal[a + 1]!;
    const nz = normal[a + 2]!;
    for (let k = 0; k < 4; k++) {
      const w = weights[i * 4 + k]!;
      if (w === 0) break;
      const b = bones[i * 4 + k]! * 12;
      places[a]! += w * (m[b]! * x + m[b + 3]! * y + m[b + 6]! * z + m[b + 9]!);
      places[a + 1]! += w * (m[b + 1]! * x + m[b + 4]! * y + m[b + 7]! * z + m[b + 10]!);
      places[a + 2]! += w * (m[b + 2]! * x + m[b + 5]! * y + m[b + 8]! * z + m[b + 11]!);
      normals[a]! += w * (m[b]! * nx + m[b + 3]! * ny + m[b + 6]! * nz);
      normals[a + 1]! += w * (m[b + 1]! * nx + m[b + 4]! * ny + m[b + 7]! * nz);
      normals[a + 2]! += w * (m[b + 2]! * nx + m[b + 5]! * ny + m[b + 8]! * nz);
    }
  }
  return { mesh, hidden, places, normals };
}

/** The nearest surface behind each fine point: its depth, mesh, triangle and place on the triangle. */
class Points {
  readonly fine: number;
  readonly width: number;
  readonly height: number;
  readonly depth: Float32Array;
  readonly owner: Uint8Array;
  readonly face: Int32Array;
  readonly shareB: Float32Array;
  readonly shareC: Float32Array;

  constructor(private readonly view: View) {
    this.fine = view.fine ?? 3;
    this.width = view.width * this.fine;
    this.height = view.height * this.fine;
    const count = this.width * this.height;
    this.depth = new Float32Array(count).fill(-1e9);
    this.owner = new Uint8Array(count);
    this.face = new Int32Array(count);
    this.shareB = new Float32Array(count);
    this.shareC = new Float32Array(count);
  }

  draw({ mesh, places }: Placed, owner: number): void {
    const { depth, width, height, view, fine } = this;
    const count = places.length / 3;
    const screen = new Float32Array(count * 3);
    const sin = Math.sin((view.pitch * Math.PI) / 180);
    const cos = Math.cos((view.pitch * Math.PI) / 180);
    const scale = view.scale * fine;
    for (let i = 0; i < count * 3; i += 3) {
      const y = places[i + 1]!;
      const z = places[i + 2]!;
      screen[i] = view.originX * fine + places[i]! * scale;
      screen[i + 1] = view.originY * fine - (y * cos - z * sin) * scale;
      screen[i + 2] = y * sin + z * cos;
    }
    const { corners } = mesh;
    for (let f = 0; f < corners.length; f += 3) {
      const a = corners[f]! * 3;
      const b = corners[f + 1]! * 3;
      const c = corners[f + 2]! * 3;
      const ax = screen[a]!;
      const ay = screen[a + 1]!;
      const bx = screen[b]! - ax;
      const by = screen[b + 1]! - ay;
      const cx = screen[c]! - ax;
      const cy = screen[c + 1]! - ay;
      const area = bx * cy - by * cx;
      if (area === 0) continue;
      const x0 = Math.max(0, Math.ceil(ax + Math.min(0, bx, cx) - 0.5));
      const x1 = Math.min(width - 1, Math.floor(ax + Math.max(0, bx, cx) - 0.5));
      const y0 = Math.max(0, Math.ceil(ay + Math.min(0, by, cy) - 0.5));
      const y1 = Math.min(height - 1, Math.floor(ay + Math.max(0, by, cy) - 0.5));
      if (x0 > x1 || y0 > y1) continue;
      const az = screen[a + 2]!;
      const bz = screen[b + 2]! - az;
      const cz = screen[c + 2]! - az;
      const k = 1 / area;
      for (let y = y0; y <= y1; y++) {
        const py = y + 0.5 - ay;
        for (let x = x0; x <= x1; x++) {
          const px = x + 0.5 - ax;
          const sc = (bx * py - by * px) * k;
          const sb = (px * cy - py * cx) * k;
          if (sc < 0 || sb < 0 || sb + sc > 1) continue;
          const at = x + y * width;
          const d = az + bz * sb + cz * sc;
          if (d <= depth[at]!) continue;
          depth[at] = d;
          this.owner[at] = owner;
          this.face[at] = f;
          this.shareB[at] = sb;
          this.shareC[at] = sc;
        }
      }
    }
  }
}

/** What the light sees: the nearest surface along each of its rays. */
class Sun {
  private readonly side: number;
  private readonly scale: number;
  private readonly near: Float32Array;

  constructor(view: View) {
    this.side = Math.ceil(Math.max(view.width, view.height) * 1.5);
    this.scale = view.scale;
    this.near = new Float32Array(this.side * this.side).fill(-1e9);
  }

  cast({ mesh, places }: Placed): void {
    const { near, side, scale } = this;
    const count = places.length / 3;
    const seen = new Float32Array(count * 3);
    for (let i = 0; i < count * 3; i += 3) {
      const x = places[i]!;
      const y = places[i + 1]!;
      const z = places[i + 2]!;
      seen[i] = side / 2 + (x * SUN_X[0] + z * SUN_X[2]) * scale;
      seen[i + 1] = side * 0.35 + (x * SUN_Y[0] + y * SUN_Y[1] + z * SUN_Y[2]) * scale;
      seen[i + 2] = x * LIGHT[0] + y * LIGHT[1] + z * LIGHT[2];
      const at = Math.round(seen[i]!) + Math.round(seen[i + 1]!) * side;
      if (seen[i + 2]! > near[at]!) near[at] = seen[i + 2]!;
    }
    const { corners } = mesh;
    for (let f = 0; f < corners.length; f += 3) {
      const a = corners[f]! * 3;
      const b = corners[f + 1]! * 3;
      const c = corners[f + 2]! * 3;
      const ax = seen[a]!;
      const ay = seen[a + 1]!;
      const bx = seen[b]! - ax;
      const by = seen[b + 1]! - ay;
      const cx = seen[c]! - ax;
      const cy = seen[c + 1]! - ay;
      const far = Math.max(Math.abs(bx), Math.abs(by), Math.abs(cx), Math.abs(cy));
      // The corners of smaller triangles leave no gaps.
      if (far < 1.3) continue;
      const n = Math.min(200, Math.ceil(far * 1.4));
      const ad = seen[a + 2]!;
      const bd = seen[b + 2]! - ad;
      const cd = seen[c + 2]! - ad;
      for (let i = 0; i <= n; i++)
        for (let k = 0; k <= n - i; k++) {
          const u = i / n;
          const v = k / n;
          const x = Math.round(ax + bx * u + cx * v);
          const y = Math.round(ay + by * u + cy * v);
          if (x < 0 || y < 0 || x >= side || y >= side) continue;
          const d = ad + bd * u + cd * v;
          const at = x + y * side;
          if (d > near[at]!) near[at] = d;
        }
    }
  }

  /** How much of the light reaches a place: 0 to 1. */
  reach(x: number, y: number, z: number): number {
    const { near, side, scale } = this;
    const sx = side / 2 + (x * SUN_X[0] + z * SUN_X[2]) * scale;
    const sy = side * 0.35 + (x * SUN_Y[0] + y * SUN_Y[1] + z * SUN_Y[2]) * scale;
    const d = x * LIGHT[0] + y * LIGHT[1] + z * LIGHT[2] + 3.2;
    let lit = 0;
    for (let i = 0; i < 4; i++) {
      const at = Math.round(sx + SPREAD_X[i]!) + Math.round(sy + SPREAD_Y[i]!) * side;
      if (!(near[at]! > d)) lit += 0.25;
    }
    return lit;
  }
}

const SPREAD_X = [-0.7, 0.2, 0.7, -0.2];
const SPREAD_Y = [-0.2, -0.7, 0.2, 0.7];
const WARM: Vec = [1.08, 0.98, 0.82];
const COOL: Vec = [0.72, 0.88, 1.25];
const EARTH: Vec = [1.1, 0.85, 0.6];
const COLD: Vec = [0.6, 0.85, 1.2];
const AROUND = Array.from({ length: 8 }, (_, k) => [Math.cos(k * 0.785), Math.sin(k * 0.785)] as const);

function shade(points: Points, placed: Placed[], sun: Sun, view: View): Picture {
  const { width, height, depth, fine } = points;
  const sin = Math.sin((view.pitch * Math.PI) / 180);
  const cos = Math.cos((view.pitch * Math.PI) / 180);
  const half = unit([LIGHT[0], LIGHT[1] + sin, LIGHT[2] + cos]);
  const scale = view.scale * fine;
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
      if (open === 0) {
        let hollow = 0;
        for (let k = 0; k < 8; k++) {
          const over = depth[at + ring[k]!]! - d;
          if (over > 1.5 && over < 30) hollow += Math.min(1, over / 7) / 8;
        }
        opens[pixel] = open = 1 - 0.75 * hollow;
        const px = (x + 0.5 - view.originX * fine) / scale;
        const up = (view.originY * fine - y - 0.5) / scale;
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
        sum[to + i]! += Math.min(1.6, value * dark + own * look[5]!);
      }
      sum[to + 3]!++;
    }
  const out = new Uint8ClampedArray(sum.length);
  for (let i = 0; i < sum.length; i += 4) {
    const count = sum[i + 3]!;
    if (!count) continue;
    for (let c = 0; c < 3; c++) out[i + c] = TONES[Math.min(1024, Math.round((sum[i + c]! / count) * 512))]!;
    out[i + 3] = (255 * count) / (fine * fine);
  }
  return { width: view.width, height: view.height, data: out };
}

/** Bright light is softened instead of cut off. */
const TONES = Uint8ClampedArray.from({ length: 1025 }, (_, i) => {
  const v = i / 512;
  return 255 * (v < 0.6 ? v : 0.6 + 0.4 * (1 - Math.exp((0.6 - v) / 0.4))) ** (1 / 2.2);
});
