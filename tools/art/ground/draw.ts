/** Draws the ground of maps in pieces: soil, small growth, shadows, and all that stands there. */
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';
import { thingShapes, type ThingKind, type WorldMap } from '../../content/maps';
import type { Drawing } from '../jobs';
import { put, toCanvas } from '../paint/canvas';
import { chance, dice } from '../paint/noise';
import { type Picture, render } from '../solid/render';
import { groundShadow } from '../solid/shadow';
import { still } from '../solid/vec';
import { props } from './props';
import { CELL_X, CELL_Y, type Piece, Terrain } from './terrain';
import { drawTextures, type LookName, type Texture, type TextureName } from './textures';

/** The ground's cells are half as high again as wide: that is how steeply the viewer looks down. */
const VIEW = { pitch: 41.8, scale: 0.67 };

export interface Stamp {
  picture: Picture;
  shadow: Picture;
}

export type GroundInput =
  | { make: 'textures'; look: LookName }
  | { make: 'stamps'; look: LookName; kind: ThingKind }
  | { make: 'piece'; map: WorldMap; piece: Piece; textures: string; stamps: [ThingKind, string][] };

const part = (name: string, value: unknown): Drawing => ({
  files: [[name, serialize(value)]],
  resources: [],
});
const load = (file: string): unknown =>
  deserialize((deserialize(readFileSync(file)) as Drawing).files[0]![1]);

export function drawGround(input: GroundInput): Drawing | Promise<Drawing> {
  if (input.make === 'textures') return part('textures', drawTextures(input.look));
  if (input.make === 'stamps') return part('stamps', stamps(input.kind, input.look));
  return drawPiece(input);
}

function stamps(kind: ThingKind, look: LookName): Stamp[] {
  const { build, growths = 1 } = props[kind];
  return Array.from({ length: growths }, (_, i) => {
    const meshes = build(look, i + 1);
    const side = kind === 'hall' || kind === 'inn' ? 760 : 480;
    const view = { ...VIEW, yaw: 0, width: side, height: side, originX: side / 2, originY: side * 0.76 };
    const drawn = meshes.map((mesh) => ({ mesh }));
    const picture = render({ drawn, rest: [[0, 0, 0]], pose: { turns: [still], places: [[0, 0, 0]] } }, view);
    return {
      picture: {
        ...picture,
        left: picture.left! - view.originX,
        top: picture.top! - Math.round(view.originY),
      },
      shadow: groundShadow(meshes, VIEW),
    };
  });
}

const terrains = new Map<string, Terrain>();
const known = new Map<string, Stamp[]>();
const TILE_X = 512;
const TILE_Y = 256;
/** The mini-map shows a map at this share of its size. */
export const MINI = 1 / 6;

async function drawPiece({
  map,
  piece,
  textures,
  stamps: files,
}: GroundInput & { make: 'piece' }): Promise<Drawing> {
  const key = `${textures} ${map.id}`;
  let terrain = terrains.get(key);
  if (!terrain) {
    terrains.clear();
    terrains.set(key, (terrain = new Terrain(map, load(textures) as Record<TextureName, Texture>)));
  }
  const canvas = createCanvas(piece.width, piece.height);
  const g = canvas.getContext('2d');
  put(g, { width: piece.width, height: piece.height, data: terrain.paint(piece) }, 0, 0);
  growth(g, map, piece);
  const of = new Map(files);
  const placed = map.things.flatMap(({ kind, x, y }) => {
    const file = of.get(kind)!;
    let list = known.get(file);
    if (!list) known.set(file, (list = load(file) as Stamp[]));
    const { footprint } = thingShapes[kind];
    const { picture, shadow } = list[Math.floor(chance(x, y, 9) * list.length)]!;
    const single = footprint.length === 1 && footprint[0]!.length === 1;
    const sway = (seed: number) =>
      single && props[kind].growths ? Math.round((chance(x, y, seed) - 0.5) * 14) : 0;
    const left = (x + footprint[0]!.length / 2) * CELL_X - piece.x + sway(1);
    const top = (y + footprint.length / 2) * CELL_Y - piece.y + sway(2);
    const near = [picture, shadow].some(
      (p) =>
        left + p.left! < piece.width &&
        left + p.left! + p.width > 0 &&
        top + p.top! < piece.height &&
        top + p.top! + p.height > 0,
    );
    return near ? [{ picture, shadow, left, top }] : [];
  });
  if (map.look === 'meadow') fallenLeaves(g, map, piece);
  for (const { shadow, left, top } of placed) stamp(g, shadow, left, top);
  for (const { picture, left, top } of placed) stamp(g, picture, left, top);
  mood(g, map, piece);

  const tiles: Drawing['files'] = [];
  for (let y = 0; y < piece.height; y += TILE_Y)
    for (let x = 0; x < piece.width; x += TILE_X) {
      const tile = createCanvas(Math.min(TILE_X, piece.width - x), Math.min(TILE_Y, piece.height - y));
      tile.getContext('2d').drawImage(canvas, -x, -y);
      const [column, row] = [(piece.x + x) / TILE_X, (piece.y + y) / TILE_Y];
      tiles.push([`resource/assets/map/${map.id}/${column}_${row}.jpg`, await tile.encode('jpeg', 82)]);
    }
  const small = createCanvas(Math.round(piece.width * MINI), Math.round(piece.height * MINI));
  const s = small.getContext('2d');
  s.imageSmoothingQuality = 'high';
  s.drawImage(canvas, 0, 0, small.width, small.height);
  tiles.push(['mini', await small.encode('png')]);
  return { files: tiles, resources: [] };
}

/** The light of a whole map, as a colour that all others are multiplied with. */
const moods: Record<LookName, string> = {
  town: '#ddd0c8',
  meadow: '#f4ecd8',
  cave: '#a2a8c8',
  scorched: '#e8c8b8',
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

function mood(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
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

const canvases = new WeakMap<Picture, ReturnType<typeof toCanvas>>();

function stamp(g: SKRSContext2D, picture: Picture, x: number, y: number): void {
  let canvas = canvases.get(picture);
  if (!canvas) canvases.set(picture, (canvas = toCanvas(picture)));
  g.drawImage(canvas, Math.round(x + picture.left!), Math.round(y + picture.top!));
}

const tufts: Record<LookName, string[]> = {
  town: ['#36461c', '#5a6a2a', '#8a9440'],
  meadow: ['#3a4a1a', '#6a7028', '#a8a046'],
  cave: ['#23423c', '#3a6a60', '#62a898'],
  scorched: ['#38301e', '#5f5130', '#86703e'],
};

/** Tufts of grass and small stones, so that no two places look the same and borders are overgrown. */
function growth(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
  const greens = tufts[map.look];
  const from = [Math.floor(piece.x / CELL_X) - 1, Math.floor(piece.y / CELL_Y) - 1] as const;
  const to = [(piece.x + piece.width) / CELL_X + 1, (piece.y + piece.height) / CELL_Y + 1] as const;
  g.lineCap = 'round';
  for (let cy = Math.max(0, from[1]); cy < Math.min(map.rows, to[1]); cy++)
    for (let cx = Math.max(0, from[0]); cx < Math.min(map.columns, to[0]); cx++) {
      const kind = map.ground[cy]![cx]!;
      const green = kind === 'grass' || kind === 'flowers';
      const soil = kind === 'path' || kind === 'sand' || kind === 'ash';
      if (!green && !soil) continue;
      const border = [
        map.ground[cy - 1]?.[cx],
        map.ground[cy + 1]?.[cx],
        map.ground[cy]![cx - 1],
        map.ground[cy]![cx + 1],
      ].some((k) => k && k !== kind && k !== 'flowers' && k !== 'grass' && k !== 'wall');
      const roll = dice(cx * 4099 + cy * 17);
      const count = green ? (border ? 5 : roll() < 0.5 ? 1 : 0) : roll() < 0.16 ? 1 : 0;
      for (let i = 0; i < count; i++) {
        g.save();
        g.translate((cx + roll()) * CELL_X - piece.x, (cy + roll()) * CELL_Y - piece.y);
        if (green && roll() < 0.88) tuft(g, roll, greens);
        else pebble(g, roll);
        g.restore();
      }
    }
}

/** Under the trees of the plain lies what they have shed. */
function fallenLeaves(g: SKRSContext2D, map: WorldMap, piece: Piece): void {
  for (const { kind, x, y } of map.things) {
    if (kind !== 'tree') continue;
    const [left, top] = [(x + 0.5) * CELL_X - piece.x, (y + 0.5) * CELL_Y - piece.y];
    if (left < -150 || top < -100 || left > piece.width + 150 || top > piece.height + 100) continue;
    const roll = dice(x * 5003 + y * 31);
    for (let i = 0; i < 80; i++) {
      const a = roll() * 6.283;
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
  g.fillStyle = 'rgba(10,14,4,0.28)';
  g.beginPath();
  g.ellipse(3, 0, 9 * size, 3.4 * size, 0, 0, 7);
  g.fill();
  for (let i = 0; i < 13; i++) {
    const lean = (i / 12 - 0.5) * 18 * size + (roll() - 0.5) * 4;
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
  for (let i = 0; i < 1 + roll() * 3; i++) {
    const r = 2 + roll() * 4.5;
    const x = (roll() - 0.5) * 22;
    const y = (roll() - 0.5) * 10;
    const tone = 84 + roll() * 40;
    g.fillStyle = 'rgba(0,0,0,0.35)';
    g.beginPath();
    g.ellipse(x + r * 0.5, y + r * 0.25, r * 1.15, r * 0.65, 0, 0, 7);
    g.fill();
    const light = g.createLinearGradient(x - r, y - r, x + r, y + r);
    light.addColorStop(0, `rgb(${tone * 1.5},${tone * 1.42},${tone * 1.28})`);
    light.addColorStop(1, `rgb(${tone * 0.55},${tone * 0.5},${tone * 0.45})`);
    g.fillStyle = light;
    g.beginPath();
    g.ellipse(x, y, r, r * 0.72, roll(), 0, 7);
    g.fill();
  }
}
