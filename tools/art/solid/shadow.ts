/** The shadow that still things throw on the ground. */
import { LIGHT, type Picture, type View } from './scene';
import type { Mesh } from './Mesh';

/** Shadows are drawn shorter than the light would have them: long ones hide the ground. */
const LENGTH = 0.72;

/** A soft black picture; its place is told like that of a drawn one. */
export function groundShadow(meshes: Mesh[], view: Pick<View, 'scale' | 'pitch'>): Picture {
  // Ground depth is foreshortened by the pitch: at 30 degrees it takes half the pixels that width
  // does.
  const flat = Math.sin((view.pitch * Math.PI) / 180) * view.scale;
  // Shift on the ground for each centimetre of height: about 0.56 to the right and 0.45 away from
  // the viewer.
  const [kx, kz] = [(-LIGHT[0] / LIGHT[1]) * LENGTH, (-LIGHT[2] / LIGHT[1]) * LENGTH];
  const shapes = meshes.map((mesh) => {
    const out = new Float32Array((mesh.place.length / 3) * 2);
    for (let i = 0, k = 0; i < mesh.place.length; i += 3) {
      // Parts below the ground count as lying on it, or their shadow would slide towards the
      // light.
      const y = Math.max(0, mesh.place[i + 1]!);
      out[k++] = (mesh.place[i]! + y * kx) * view.scale;
      out[k++] = (mesh.place[i + 2]! + y * kz) * flat;
    }
    return { out, corners: mesh.corners };
  });
  let [x0, y0, x1, y1] = [1e9, 1e9, -1e9, -1e9];
  for (const { out } of shapes)
    for (let i = 0; i < out.length; i += 2) {
      x0 = Math.min(x0, out[i]!);
      x1 = Math.max(x1, out[i]!);
      y0 = Math.min(y0, out[i + 1]!);
      y1 = Math.max(y1, out[i + 1]!);
    }
  // Two blur passes of this reach spread the mask by 8 pixels, exactly the border of `soft * 2`
  // added on each side.
  const soft = 4;
  const left = Math.floor(x0) - soft * 2;
  const top = Math.floor(y0) - soft * 2;
  const width = Math.ceil(x1) - left + soft * 2;
  const height = Math.ceil(y1) - top + soft * 2;
  let mask = new Float32Array(width * height);
  for (const { out, corners } of shapes)
    for (let f = 0; f < corners.length; f += 3) {
      const [a, b, c] = [corners[f]! * 2, corners[f + 1]! * 2, corners[f + 2]! * 2];
      const ax = out[a]! - left;
      const ay = out[a + 1]! - top;
      const bx = out[b]! - left - ax;
      const by = out[b + 1]! - top - ay;
      const cx = out[c]! - left - ax;
      const cy = out[c + 1]! - top - ay;
      // Steps stay below a pixel along the longer edges: 10 pixels get 13 steps. The cap bounds
      // the work for one triangle.
      const n = Math.min(
        300,
        Math.ceil(Math.max(Math.abs(bx), Math.abs(by), Math.abs(cx), Math.abs(cy)) * 1.3),
      );
      for (let i = 0; i <= n; i++)
        for (let k = 0; k <= n - i; k++) {
          // A triangle that shrinks to a single point has n = 0; it still marks its pixel, without
          // dividing 0 by 0.
          const [u, v] = n ? [i / n, k / n] : [0, 0];
          mask[Math.round(ax + bx * u + cx * v) + Math.round(ay + by * u + cy * v) * width] = 1;
        }
    }
  // Rows first, then columns; the second pass turns the even box blur into a slope that fades more
  // softly.
  for (let pass = 0; pass < 2; pass++) mask = blurred(blurred(mask, width, 1, soft), width, width, soft);
  const data = new Uint8ClampedArray(width * height * 4);
  // Red, green and blue stay 0, so only alpha draws the shadow, at most 118 of 255.
  mask.forEach((m, i) => (data[i * 4 + 3] = m * 118));
  return { width, height, data, left, top };
}

/**
 * Averages along rows when `step` is 1 and along columns when it is `width`. A running sum gains
 * one value and drops one at each move, so the cost does not grow with `reach`. Places beyond the
 * ends count as 0.
 */
function blurred(mask: Float32Array, width: number, step: number, reach: number): Float32Array<ArrayBuffer> {
  const out = new Float32Array(mask.length);
  const lines = step === 1 ? mask.length / width : width;
  const long = mask.length / lines;
  for (let line = 0; line < lines; line++) {
    const from = step === 1 ? line * width : line;
    let sum = 0;
    // Starting before the line fills the window, so that at i = 0 it already holds the values up
    // to `reach`.
    for (let i = -reach; i < long; i++) {
      if (i + reach < long) sum += mask[from + (i + reach) * step]!;
      if (i - reach - 1 >= 0) sum -= mask[from + (i - reach - 1) * step]!;
      if (i >= 0) out[from + i * step] = sum / (reach * 2 + 1);
    }
  }
  return out;
}
