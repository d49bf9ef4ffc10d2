/** Cuts pictures to what shows of them and lays them out on one sheet. */
import type { Picture } from '../solid/scene';

export interface Cut extends Picture {
  /** How far the cut's corner lies from the picture's. */
  left: number;
  top: number;
}

export function crop({ width, height, data, left: fromLeft = 0, top: fromTop = 0 }: Picture): Cut {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      if (data[(x + y * width) * 4 + 3]! > 3) {
        if (x < left) left = x;
        if (x > right) right = x;
        if (y < top) top = y;
        bottom = y;
      }
  if (right < 0) return { width: 1, height: 1, left: fromLeft, top: fromTop, data: new Uint8ClampedArray(4) };
  const w = right - left + 1;
  const out = new Uint8ClampedArray(w * (bottom - top + 1) * 4);
  for (let y = top; y <= bottom; y++)
    out.set(data.subarray((left + y * width) * 4, (right + 1 + y * width) * 4), (y - top) * w * 4);
  return { width: w, height: bottom - top + 1, left: left + fromLeft, top: top + fromTop, data: out };
}

export interface Box {
  width: number;
  height: number;
}

/** Larger sheets stay black on many phones. */
const LARGEST = 4096;

/** Places for boxes, in shelves of falling height; a gap keeps neighbours from bleeding into each other. */
export function pack(boxes: Box[], gap = 1): { width: number; height: number; at: [x: number, y: number][] } {
  const area = boxes.reduce((sum, b) => sum + (b.width + gap) * (b.height + gap), 0);
  const widest = Math.max(1, ...boxes.map((b) => b.width + gap));
  const limit = Math.max(widest, Math.ceil(Math.sqrt(area * 1.06)));
  const at: [number, number][] = [];
  let [x, y, shelf, width] = [0, 0, 0, 0];
  const order = boxes.map((_, i) => i).sort((a, b) => boxes[b]!.height - boxes[a]!.height);
  for (const i of order) {
    const box = boxes[i]!;
    if (x + box.width + gap > limit) [x, y, shelf] = [0, y + shelf, 0];
    at[i] = [x, y];
    x += box.width + gap;
    width = Math.max(width, x);
    shelf = Math.max(shelf, box.height + gap);
  }
  const height = y + shelf;
  if (Math.max(width, height) > LARGEST)
    throw new Error(
      `${boxes.length} pictures fill ${width} by ${height} pixels; ${LARGEST} a side is the limit`,
    );
  return { width, height, at };
}
