/** Draws the ground of maps: in pieces with all that stands there, or as the pictures of cells. */
import { type ThingKind, type ThingShape, thingShapes } from '../../content/maps';
import type { Drawing } from '../jobs';
import { type CellsInput, drawFloor, drawObjects, drawWaves } from './cells';
import { land, type LandInput } from './land';
import { mood } from './mood';
import { drawStamps, stamp } from './stamps';
import { drawTextures, type LookName } from './textures';
import { createCanvas } from '@napi-rs/canvas';
import { serialize } from 'node:v8';

export type GroundInput =
  | { make: 'textures'; look: LookName }
  | { make: 'stamps'; look: LookName; kind: ThingKind }
  | ({ make: 'piece' } & LandInput)
  | CellsInput;

/**
 * Wraps a value as a drawing with a single entry. The load function in land.ts takes the first
 * entry and deserializes its content, so the two must change together.
 */
const part = (name: string, value: unknown): Drawing => [[name, serialize(value)]];

export function drawGround(input: GroundInput): Drawing | Promise<Drawing> {
  switch (input.make) {
    case 'textures':
      return part('textures', drawTextures(input.look));
    case 'stamps': {
      // Kinds that name no growths get one picture.
      const { growths = 1 }: ThingShape = thingShapes[input.kind];
      return part('stamps', drawStamps(input.kind, input.look, growths));
    }
    case 'floor':
      return drawFloor(input);
    case 'objects':
      return drawObjects(input);
    case 'waves':
      return drawWaves(input);
    case 'piece':
      return drawPiece(input);
  }
}

/**
 * File names count tiles over the whole map, so a piece must start at a multiple of these sizes,
 * or the names would get fractions.
 */
const TILE_X = 512;
const TILE_Y = 256;

/** The mini-map shows a map at this share of its size. */
const MINI = 1 / 6;

async function drawPiece(input: LandInput): Promise<Drawing> {
  const { map, piece } = input;
  // The canvas already holds the shadows of all things, so no shadow falls on top of a thing
  // stamped below. The mood comes last, because it must tint the things along with the ground.
  const { canvas, placed } = land(input);
  const g = canvas.getContext('2d');
  for (const { picture, left, top } of placed) stamp(g, picture, left, top);
  mood(g, map, piece);

  const tiles: Drawing = [];
  for (let y = 0; y < piece.height; y += TILE_Y)
    for (let x = 0; x < piece.width; x += TILE_X) {
      // Tiles at the end of a piece shrink to what is left: a piece 700 wide gives 512 and 188.
      const tile = createCanvas(Math.min(TILE_X, piece.width - x), Math.min(TILE_Y, piece.height - y));
      tile.getContext('2d').drawImage(canvas, -x, -y);
      // A piece at 2048 with x = 512 gives column 5.
      const [column, row] = [(piece.x + x) / TILE_X, (piece.y + y) / TILE_Y];
      tiles.push([`resource/assets/map/${map.id}/${column}_${row}.jpg`, await tile.encode('jpeg', 82)]);
    }
  const small = createCanvas(Math.round(piece.width * MINI), Math.round(piece.height * MINI));
  const s = small.getContext('2d');
  s.imageSmoothingQuality = 'high';
  s.drawImage(canvas, 0, 0, small.width, small.height);
  // This name is no path: buildGround looks for it and joins the small pictures of all pieces into
  // one. PNG loses nothing before that picture is encoded as JPEG.
  tiles.push(['mini', await small.encode('png')]);
  return tiles;
}
