/** Small words: brush letters can't be read at this size, so they are set in the plain ones of other texts. */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { casts, type Lettering } from '../paint/lettering';
import { TEXT_FONT } from '../paint/textFont';

export function paintSmallWord({ text, size, cast = 'gold' }: Lettering): Canvas {
  const font = `bold ${size}px "${TEXT_FONT}"`;
  const measure = createCanvas(1, 1).getContext('2d');
  measure.font = font;
  const edge = Math.ceil(size * 0.16);
  const canvas = createCanvas(
    Math.ceil(measure.measureText(text).width) + edge * 2,
    Math.ceil(size * 1.15) + edge * 2,
  );
  const g = canvas.getContext('2d');
  g.font = font;
  g.textBaseline = 'middle';
  const middle = canvas.height / 2;
  g.lineJoin = 'round';
  g.lineWidth = edge * 1.6;
  g.strokeStyle = casts[cast].edge;
  g.strokeText(text, edge, middle);
  const light = g.createLinearGradient(0, edge, 0, canvas.height - edge);
  casts[cast].face.slice(0, 2).forEach((colour, i) => light.addColorStop(i, colour));
  g.fillStyle = light;
  g.fillText(text, edge, middle);
  return canvas;
}
