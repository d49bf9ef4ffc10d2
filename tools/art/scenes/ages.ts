/** The badges that tell from which age on the game may be played. */
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Drawing } from '../jobs';
import { type Lettering, paintWord } from '../paint/lettering';

/**
 * Paints one badge for each entry of the list: a coloured, rounded plate with the age above and a
 * notice on a white band below. Badges are painted independently and returned in list order.
 */
const WIDTH = 128;
const HEIGHT = 168;
/** By the number that the server list names. */
const badges = [
  { age: '8+', color: '#2f8f4e' },
  { age: '12+', color: '#2f6fb8' },
  { age: '16+', color: '#c08a1e' },
];

export async function ages(): Promise<Drawing> {
  // The position in the list makes the file name, so 8+ becomes `bg_sl_01.png`; reordering the
  // entries would swap the badges.
  const files = badges.map(async ({ age, color }, i): Promise<[string, Buffer]> => {
    const canvas = createCanvas(WIDTH, HEIGHT);
    const g = canvas.getContext('2d');
    g.fillStyle = color;
    g.strokeStyle = '#ffffff';
    g.lineWidth = 5;
    g.beginPath();
    g.roundRect(3, 3, WIDTH - 6, HEIGHT - 6, 12);
    g.fill();
    g.stroke();
    g.fillStyle = '#ffffff';
    // The band runs from 112 to 165, where the plate's lower edge lies too.
    g.fillRect(3, 112, WIDTH - 6, HEIGHT - 115);
    center(g, { text: age, size: 56, cast: 'white', tight: true }, 20);
    center(g, { text: '适龄提示', size: 28, cast: 'ink', tight: true }, 118);
    return [`qufu_resource1/assets/bg_sl_0${i + 1}.png`, await canvas.encode('png')];
  });
  return Promise.all(files);
}

function center(g: SKRSContext2D, word: Lettering, top: number): void {
  const letters = paintWord(word);
  g.drawImage(letters, (WIDTH - letters.width) / 2, top);
}
