/** Small growth on the ground: tufts of grass, pebbles, fallen leaves. */
import type { WorldMap } from '../../content/maps';
import { dice } from '../paint/noise';
import { CELL_X, CELL_Y, type Piece } from './terrain';
import type { LookName } from './textures';
import type { SKRSContext2D } from '@napi-rs/canvas';

/**
 * Each list needs three colours, since tuft picks an index from 0 to 2.
 */
const tufts: Record<LookName, string[]> = {
  town: ['#36461c', '#5a6a2a', '#8a9440'],
  meadow: ['#3a4a1a', '#6a7028', '#a8a046'],
  cave: ['#23423c', '#3a6a60', '#62a898'],
  scorched: ['#38301e', '#5f5130', '#86703e'],
  snow: ['#6e5c3c', '#97824f', '#c2ad78'],
};

/** Tufts of grass and small stones, so that no two places look the same and borders are overgrown. */
export function growth(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
  const greens = tufts[map.look];
  // One cell more on each side, because growth reaches over the edge of its cell. The neighbouring
  // piece draws the same tuft, and the two halves meet at the border.
  const from = [Math.floor(piece.x / CELL_X) - 1, Math.floor(piece.y / CELL_Y) - 1] as const;
  const to = [(piece.x + piece.width) / CELL_X + 1, (piece.y + piece.height) / CELL_Y + 1] as const;
  g.lineCap = 'round';
  // Held within the map, so that the row and cell read below exist.
  for (let cy = Math.max(0, from[1]); cy < Math.min(map.rows, to[1]); cy++)
    for (let cx = Math.max(0, from[0]); cx < Math.min(map.columns, to[0]); cx++) {
      const kind = map.ground[cy]![cx]!;
      const green = kind === 'grass' || kind === 'flowers';
      const soil = kind === 'path' || (kind === 'sand' && map.look !== 'snow') || kind === 'ash';
      if (!green && !soil) continue;
      // True when a neighbour is of another kind that growth can creep over. Outside the map the
      // lookup gives undefined, which doesn't count, and neither do grass, flowers and walls.
      const border = [
        map.ground[cy - 1]?.[cx],
        map.ground[cy + 1]?.[cx],
        map.ground[cy]![cx - 1],
        map.ground[cy]![cx + 1],
      ].some((k) => k && k !== kind && k !== 'flowers' && k !== 'grass' && k !== 'wall');
      // Seeded by the cell's place on the map, not in the piece. Each piece that draws this cell
      // must make the same rolls in the same order.
      const roll = dice(cx * 4099 + cy * 17);
      // Little of it looks out of the snow.
      const share = map.look === 'snow' ? 0.3 : 1;
      // Green gets five at a border, and one in about half of the other cells. In snow these
      // become 2 (from 1.5) and 0, so only borders are overgrown. Soil gets a single spot in about
      // 16 of 100 cells.
      const count = green ? Math.round((border ? 5 : roll() < 0.5 ? 1 : 0) * share) : roll() < 0.16 ? 1 : 0;
      for (let i = 0; i < count; i++) {
        g.save();
        g.translate((cx + roll()) * CELL_X - piece.x, (cy + roll()) * CELL_Y - piece.y);
        // On green about one spot in eight holds pebbles; on soil all do.
        if (green && roll() < 0.88) tuft(g, roll, greens);
        else pebble(g, roll);
        g.restore();
      }
    }
}

/** Under the trees of the plain lies what they have shed. */
export function fallenLeaves(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
  for (const { kind, x, y } of map.things) {
    if (kind !== 'tree') continue;
    const [left, top] = [(x + 0.5) * CELL_X - piece.x, (y + 0.5) * CELL_Y - piece.y];
    // Leaves fall at most about 133 pixels to the side and 77 up or down, so a tree beyond these
    // margins can't reach the piece.
    if (left < -150 || top < -100 || left > piece.width + 150 || top > piece.height + 100) continue;
    // The seed comes from the tree's cell, so pieces that share a tree agree on where its leaves
    // lie.
    const roll = dice(x * 5003 + y * 31);
    for (let i = 0; i < 80; i++) {
      const a = roll() * 6.283;
      // The exponent gathers the leaves towards the trunk; 0.5 would spread them evenly. A roll of
      // 0.5 lands about 74 pixels out.
      const far = roll() ** 0.7 * 120;
      g.save();
      g.translate(left + Math.cos(a) * far + 10, top + Math.sin(a) * far * 0.62);
      g.rotate(roll() * 6.283);
      g.fillStyle = ['#b4431c', '#d97a2a', '#8f2a14', '#e0a23a'][Math.floor(roll() * 4)]!;
      g.globalAlpha = 0.85;
      g.beginPath();
      g.ellipse(0, 0, 2.8, 1.5, 0, 0, 7);
      g.fill();
      g.restore();
    }
  }
}

function tuft(g: SKRSContext2D, roll: () => number, greens: string[]): void {
  const size = 0.7 + roll() * 0.8;
  // The shadow goes first, so that the blades stand on it.
  g.fillStyle = 'rgba(10,14,4,0.28)';
  g.beginPath();
  g.ellipse(3, 0, 9 * size, 3.4 * size, 0, 0, 7);
  g.fill();
  for (let i = 0; i < 13; i++) {
    // The blades fan out evenly, from -9 to 9 pixels at size 1, each shifted by up to 2.
    const lean = (i / 12 - 0.5) * 18 * size + (roll() - 0.5) * 4;
    // Blades that lean further are shorter, which rounds the tuft: at size 1 the middle starts
    // from 13 and a lean of 9 from 9.85, before the random factor.
    const tall = (13 - Math.abs(lean) * 0.35) * size * (0.7 + roll() * 0.5);
    g.strokeStyle = greens[Math.min(2, Math.floor(roll() * 3))]!;
    g.lineWidth = 1.3;
    g.beginPath();
    g.moveTo(lean * 0.25, 0);
    g.quadraticCurveTo(lean * 0.35, -tall * 0.7, lean, -tall);
    g.stroke();
  }
}

function pebble(g: SKRSContext2D, roll: () => number): void {
  // The limit is rolled again on each pass: at least one stone, at most four.
  for (let i = 0; i < 1 + roll() * 3; i++) {
    const r = 2 + roll() * 4.5;
    const x = (roll() - 0.5) * 22;
    const y = (roll() - 0.5) * 10;
    const tone = 84 + roll() * 40;
    g.fillStyle = 'rgba(0,0,0,0.35)';
    g.beginPath();
    // The shadow slips to the lower right, to match the gradient below, which is lit from the
    // upper left.
    g.ellipse(x + r * 0.5, y + r * 0.25, r * 1.15, r * 0.65, 0, 0, 7);
    g.fill();
    const light = g.createLinearGradient(x - r, y - r, x + r, y + r);
    // Tone stays below 124, so the brightest channel ends under 186.
    light.addColorStop(0, `rgb(${tone * 1.5},${tone * 1.42},${tone * 1.28})`);
    light.addColorStop(1, `rgb(${tone * 0.55},${tone * 0.5},${tone * 0.45})`);
    g.fillStyle = light;
    g.beginPath();
    g.ellipse(x, y, r, r * 0.72, roll(), 0, 7);
    g.fill();
  }
}
