/** Between plain pictures and canvases, and out to files. */
import { createCanvas, type Canvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Picture } from '../solid/scene';

export function toCanvas(picture: Picture): Canvas {
  const canvas = createCanvas(picture.width, picture.height);
  put(canvas.getContext('2d'), picture, 0, 0);
  return canvas;
}

/**
 * Replaces the pixels below, clear ones included, instead of blending with them, and takes no
 * notice of the canvas's transform.
 */
export function put(g: SKRSContext2D, picture: Picture, x: number, y: number): void {
  const image = g.createImageData(picture.width, picture.height);
  image.data.set(picture.data);
  g.putImageData(image, x, y);
}

/**
 * A snapshot: painting on the canvas afterwards doesn't change the picture.
 */
export function toPicture(canvas: Canvas): Picture {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  return { width, height, data: new Uint8ClampedArray(data) };
}
