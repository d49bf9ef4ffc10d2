/** The game's title. */
import type { Drawing } from '../jobs';
import { encode } from '../paint/encode';
import { letterInto, paintWord } from '../paint/lettering';
import { createCanvas } from '@napi-rs/canvas';

/** The two signs of the title over a ring of old bronze. */
export async function title(): Promise<Drawing> {
  const canvas = createCanvas(720, 340);
  const g = canvas.getContext('2d');
  g.save();
  g.translate(360, 165);
  // The first three share a radius and get narrower, so each leaves a border of the one before:
  // 2.5 pixels of dark, then 4 of bronze, around the bright line.
  for (const [r, w, color] of [
    [142, 16, '#1a0d06'],
    [142, 11, '#7a5224'],
    [142, 3, '#e8c070'],
    [118, 2, '#a8783a'],
  ] as const) {
    g.strokeStyle = color;
    g.lineWidth = w;
    g.beginPath();
    // An end angle of 7 is more than a full turn (about 6.28), which closes the circle.
    g.arc(0, 0, r, 0, 7);
    g.stroke();
  }
  g.fillStyle = 'rgba(60,10,6,0.55)';
  g.beginPath();
  g.arc(0, 0, 117, 0, 7);
  g.fill();
  g.restore();
  const word = paintWord({ text: '玄穹', size: 248, gap: 0.02 });
  // Centred by the measured size of the word, in canvas coordinates again after `restore`, 3
  // pixels below the middle of the ring.
  g.drawImage(word, 360 - word.width / 2, 168 - word.height / 2);
  g.save();
  g.translate(612, 196);
  g.fillStyle = '#9a1f14';
  g.strokeStyle = '#ffd9a0';
  g.lineWidth = 2;
  g.beginPath();
  g.roundRect(0, 0, 44, 84, 5);
  g.fill();
  g.stroke();
  g.translate(0.5, -4);
  letterInto(g, { text: '点灯', size: 34, cast: 'white', down: true });
  g.restore();
  return [['img/logo.webp', await encode(canvas, 76)]];
}
