/** The pictures of maps that are put together from cells, in the atlases where the grid files look for them. */
import { atlasFrame, type AtlasKind } from '../../../src/scene/map/atlasSplits';
import { FLOOR, GLINT, glintImage, kinds, objectImage, WAVES } from '../../content/cells';
import { type ThingKind, type ThingShape, thingShapes } from '../../content/maps';
import type { Drawing } from '../jobs';
import { put } from '../paint/canvas';
import { crop, pack } from '../paint/crop';
import { dice } from '../paint/noise';
import type { Picture } from '../solid/scene';
import { land, type LandInput, load } from './land';
import { mood, toned } from './mood';
import { drawStamps, type Stamp } from './stamps';
import { CELL_X, CELL_Y } from './terrain';
import type { LookName } from './textures';
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';

interface Shared {
  /** The area of the atlases. */
  area: number;
  look: LookName;
}

export type CellsInput =
  | ({ make: 'floor'; area: number; first: number } & LandInput)
  | ({ make: 'objects'; stamps: [ThingKind, string][] } & Shared)
  | ({ make: 'waves' } & Shared);

/**
 * One picture's number and its rectangle in the atlas canvas, in pixels.
 */
interface Frame {
  image: number;
  x: number;
  y: number;
  width: number;
  height: number;
  /** The point of the picture that lies on the lower left corner of its cell. */
  foot?: { x: number; y: number };
}

/** An atlas with its list. All its pictures must belong to one file. */
async function atlas(kind: AtlasKind, area: number, canvas: Canvas, frames: Frame[]): Promise<Drawing> {
  const places = frames.map(({ image }) => atlasFrame(kind, area, image)!);
  // The cast promises at least one frame; an empty list would throw here. The first picture
  // decides the file, and the check below holds the others to it.
  const [{ atlas: path }] = places as [(typeof places)[0]];
  if (places.some((place) => place.atlas !== path)) throw new Error(`${path} can't hold so many pictures`);
  // The anchor is the foot as a share of the picture's size: 30 of 60 pixels gives 0.5. It may lie
  // outside 0 to 1 when the foot is beyond the cropped picture.
  const list = frames.map(({ x, y, width: w, height: h, foot }, i) => [
    places[i]!.frame,
    { frame: { x, y, w, h }, ...(foot && { anchor: { x: foot.x / w, y: foot.y / h } }) },
  ]);
  // Only the last part of the path, because list and image are written into the same folder.
  const image = `${path.slice(path.lastIndexOf('/') + 1)}.webp`;
  const sheet = { frames: Object.fromEntries(list), meta: { image, scale: 1 } };
  return [
    [`resource/assets/${path}.json`, Buffer.from(JSON.stringify(sheet))],
    [`resource/assets/${path}.webp`, await canvas.encode('webp', 80)],
  ];
}

/** The ground of a piece as floor pictures; they lie in the atlas as on the map, so that no seam shows. */
export function drawFloor(input: CellsInput & { make: 'floor' }): Promise<Drawing> {
  const { map, piece, area, first } = input;
  const { canvas } = land(input);
  mood(canvas.getContext('2d'), map, piece);
  const [width, height] = [FLOOR.cells * CELL_X, FLOOR.cells * CELL_Y];
  const frames: Frame[] = [];
  // Numbers run row by row with FLOOR.across to a row: if that were 4, x 1 and y 2 would give
  // first + 9. A piece may not hold more than FLOOR.across pictures each way, or numbers would
  // collide; cellJobs cuts them to that. At the right and lower end of the map pictures are cut
  // short.
  for (let y = 0; y * height < piece.height; y++)
    for (let x = 0; x * width < piece.width; x++)
      frames.push({
        image: first + y * FLOOR.across + x,
        x: x * width,
        y: y * height,
        width: Math.min(width, piece.width - x * width),
        height: Math.min(height, piece.height - y * height),
      });
  return atlas('Tiles', area, canvas, frames);
}

/** What stands among the figures: things in all their growths or movements, and glittering snow. */
export function drawObjects({ area, look, stamps }: CellsInput & { make: 'objects' }): Promise<Drawing> {
  const files = new Map(stamps);
  const pictures = kinds.flatMap((kind) => {
    const file = files.get(kind);
    // A kind without a file is not drawn, which leaves its numbers unused instead of moving those
    // of the others.
    if (!file) return [];
    const { footprint, frames }: ThingShape = thingShapes[kind];
    // Kinds with frames are drawn here, with as many pictures as they have frames; the rest come
    // from the file that a stamps job left.
    const list = frames ? drawStamps(kind, look, frames) : (load(file) as Stamp[]);
    // Pictures have their origin in the middle of the footprint. With its signs turned, this is
    // the way from there to the lower left corner: a footprint of 2 by 1 cells gives (-CELL_X,
    // CELL_Y / 2).
    const corner = { x: (footprint[0]!.length / 2) * CELL_X, y: -(footprint.length / 2) * CELL_Y };
    return list.map(({ picture }, i) => ({ image: objectImage(kind) + i, picture, corner }));
  });
  // The same for a glint, which takes a single cell.
  const middle = { x: CELL_X / 2, y: -CELL_Y / 2 };
  for (let i = 0; i < GLINT.frames; i++)
    pictures.push({ image: glintImage + i, picture: glint(i), corner: middle });
  const cuts = pictures.map(({ picture }) => crop(picture));
  const { width, height, at } = pack(cuts, 2);
  const canvas = createCanvas(width, height);
  const g = canvas.getContext('2d');
  const frames = pictures.map(({ image, corner }, i): Frame => {
    const [cut, [x, y]] = [cuts[i]!, at[i]!];
    // Glints are light themselves and keep their colours; things take on the light of the look.
    // The test needs the numbers of all things to lie below glintImage.
    put(g, image < glintImage ? toned(cut, look) : cut, x, y);
    // Cropping moves the picture's corner, so the foot is measured from the cut: a corner.x of 24
    // and a cut.left of -30 give 6.
    const foot = { x: -corner.x - cut.left, y: -corner.y - cut.top };
    return { image, x, y, width: cut.width, height: cut.height, foot };
  });
  return atlas('Objects', area, canvas, frames);
}

/** A star of light that grows and fades. */
function glint(frame: number): Picture {
  // An odd side leaves one pixel exactly in the middle, at 6, where the rays cross.
  const side = 13;
  const data = new Uint8ClampedArray(side * side * 4);
  // The half step keeps the first and last frame from being empty: four frames would give about
  // 0.38, 0.92, 0.92 and 0.38.
  const strength = Math.sin(((frame + 0.5) / GLINT.frames) * Math.PI);
  const middle = (side - 1) / 2;
  for (let y = 0; y < side; y++)
    for (let x = 0; x < side; x++) {
      const [dx, dy] = [Math.abs(x - middle), Math.abs(y - middle)];
      // Two crossed rays, each fading over 6 pixels along its length and five times as fast across
      // it. Three pixels to the side gives 0.5; the middle adds up to 2, hence the limit of 1
      // below.
      const ray = Math.max(0, 1 - (dx + dy * 5) / 6) + Math.max(0, 1 - (dy + dx * 5) / 6);
      data.set([235, 244, 255, Math.min(1, ray) * strength * 230], (x + y * side) * 4);
    }
  return { width: side, height: side, data, left: -middle, top: -middle };
}

/** Flat ripples that catch the sky, come and go. Each keeps to its cell, so that no border shows. */
export function drawWaves({ area }: CellsInput & { make: 'waves' }): Promise<Drawing> {
  const { kinds: count, frames: steps } = WAVES;
  const canvas = createCanvas(steps * CELL_X, count * CELL_Y);
  const g = canvas.getContext('2d');
  const frames: Frame[] = [];
  for (let kind = 0; kind < count; kind++)
    for (let step = 0; step < steps; step++) {
      // One row for each kind and one column for each step, in the same order as the picture
      // numbers.
      const [x, y] = [step * CELL_X, kind * CELL_Y];
      // Three ripples a third of a cycle apart, so that they don't all vanish together. The seed
      // leaves out the step: a ripple keeps its place and size through all frames, and only time
      // moves it.
      for (let i = 0; i < 3; i++) ripple(g, x, y, dice(kind * 17 + i + 3), (step / steps + i / 3) % 1);
      frames.push({ image: kind * steps + step, x, y, width: CELL_X, height: CELL_Y });
    }
  return atlas('smtiles', area, canvas, frames);
}

function ripple(g: SKRSContext2D, left: number, top: number, roll: () => number, time: number): void {
  // Zero at both ends of the cycle, which hides the jump back when time starts again.
  const strength = Math.sin(time * Math.PI);
  // Half the length stays below 16 pixels, and the centre below keeps 18 from the sides. The drift
  // of at most 2.5 is largest when the ripple is shortest, so it doesn't leave its cell.
  const half = (7 + roll() * 9) * (0.6 + strength * 0.4);
  const x = left + 18 + roll() * (CELL_X - 36) + (time - 0.5) * 5;
  const y = top + 4 + roll() * (CELL_Y - 8);
  const shine = g.createLinearGradient(x - half, 0, x + half, 0);
  const alpha = (share: number) => `rgba(196,226,242,${(share * strength * 0.5).toFixed(3)})`;
  shine.addColorStop(0, alpha(0));
  shine.addColorStop(0.5, alpha(1));
  shine.addColorStop(1, alpha(0));
  g.fillStyle = shine;
  g.beginPath();
  // An end angle of 7 is more than a full turn, which closes the ellipse.
  g.ellipse(x, y, half, 1.1, 0, 0, 7);
  g.fill();
}
