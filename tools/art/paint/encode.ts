/** Writes pictures with soft edges as small files. */
import type { Canvas } from '@napi-rs/canvas';

/** Half of the steps between clear and solid, which nobody sees: they are kept without loss, and take the most room. */
const STEP = 2;

/** As webp; a quality of 100 keeps every colour. */
export function encode(canvas: Canvas, quality: number): Promise<Buffer> {
  if (quality === 100) return canvas.encode('webp', 100);
  const g = canvas.getContext('2d');
  const image = g.getImageData(0, 0, canvas.width, canvas.height);
  for (let i = 3; i < image.data.length; i += 4)
    image.data[i] = Math.min(255, Math.round(image.data[i]! / STEP) * STEP);
  g.putImageData(image, 0, 0);
  return canvas.encode('webp', quality);
}
