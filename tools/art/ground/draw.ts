/** Draws the ground of maps in pieces: soil, small growth, shadows, and all that stands there. */
import { thingShapes, type ThingKind, type WorldMap } from '../../content/maps';
import type { Drawing } from '../jobs';
import { put, toCanvas } from '../paint/canvas';
import { chance } from '../paint/noise';
import { type Picture } from '../solid/scene';
import { render } from '../solid/render';
import { groundShadow } from '../solid/shadow';
import { still } from '../solid/vec';
import type { Texture } from './carving';
import { growth, fallenLeaves } from './growth';
import { mood } from './mood';
import { props } from './props';
import { CELL_X, CELL_Y, type Piece, Terrain } from './terrain';
import { drawTextures, type LookName, type TextureName } from './textures';
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';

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

const canvases = new WeakMap<Picture, ReturnType<typeof toCanvas>>();

function stamp(g: SKRSContext2D, picture: Picture, x: number, y: number): void {
  let canvas = canvases.get(picture);
  if (!canvas) canvases.set(picture, (canvas = toCanvas(picture)));
  g.drawImage(canvas, Math.round(x + picture.left!), Math.round(y + picture.top!));
}
