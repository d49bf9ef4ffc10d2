/** The light of a map, and the lamps that shine into it. */
import { thingShapes, type ThingKind, type WorldMap } from '../../content/maps';
import { rgb } from '../paint/colors';
import type { Picture } from '../solid/scene';
import { CELL_X, CELL_Y, type Piece } from './terrain';
import type { LookName } from './textures';
import type { SKRSContext2D } from '@napi-rs/canvas';

/** The light of a whole map, as a colour that all others are multiplied with. */
const moods: Record<LookName, string> = {
  town: '#ddd0c8',
  meadow: '#f4ecd8',
  cave: '#a2a8c8',
  scorched: '#e8c8b8',
  snow: '#b4bed6',
};

/** What gives light: its colour, its reach in pixels, and how high above the footprint's middle it burns. */
const lights: Partial<Record<ThingKind, [color: string, reach: number, high: number]>> = {
  lantern: ['#ff9a3a', 190, 40],
  brazier: ['#ff7a24', 230, 40],
  crystal: ['#5aa8ff', 200, 40],
  altar: ['#4ab8e8', 260, 20],
  house: ['#ffb05a', 220, 0],
  inn: ['#ff9a4a', 330, 0],
  hall: ['#ffa04a', 420, 0],
};

/** A picture in that light. What burns has its own. */
export function toned<P extends Picture>(picture: P, look: LookName): P {
  const light = rgb(moods[look]);
  const data = new Uint8ClampedArray(picture.data);
  for (let i = 0; i < data.length; i += 4) {
    const [red, , blue] = data.subarray(i, i + 3) as unknown as [number, number, number];
    if (red > 160 && red - blue > 80) continue;
    for (let c = 0; c < 3; c++) data[i + c] = (data[i + c]! * light[c]!) / 255;
  }
  return { ...picture, data };
}

export function mood(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
  g.save();
  g.globalCompositeOperation = 'multiply';
  g.fillStyle = moods[map.look];
  g.fillRect(0, 0, piece.width, piece.height);
  g.globalCompositeOperation = 'soft-light';
  for (const { kind, x, y } of map.things) {
    const light = lights[kind];
    if (!light) continue;
    const [color, reach, high] = light;
    const { footprint } = thingShapes[kind];
    const left = (x + footprint[0]!.length / 2) * CELL_X - piece.x;
    const top = (y + footprint.length) * CELL_Y - piece.y - high;
    if (left < -reach || top < -reach || left > piece.width + reach || top > piece.height + reach) continue;
    const glow = g.createRadialGradient(0, 0, 0, 0, 0, reach);
    const own = map.look === 'scorched' && (kind === 'crystal' || kind === 'altar') ? '#ff5a24' : color;
    glow.addColorStop(0, `${own}c0`);
    glow.addColorStop(0.4, `${own}5c`);
    glow.addColorStop(1, `${own}00`);
    g.save();
    g.translate(left, top);
    g.scale(1, 0.7);
    g.fillStyle = glow;
    g.fillRect(-reach, -reach, reach * 2, reach * 2);
    g.restore();
  }
  g.restore();
}
