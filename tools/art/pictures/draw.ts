/** Packs the pictures that windows and the main screen name into sheets: shapes, signs, words and digits. */
import { type Canvas, createCanvas, loadImage } from '@napi-rs/canvas';
import { SourceError } from '../../content/Output';
import { bordersOf, type Shape } from '../../content/skins/looks';
import type { Material } from '../icons/emboss';
import type { Drawing } from '../jobs';
import { pack } from '../paint/crop';
import { encode } from '../paint/encode';
import { casts, type Lettering, letterInto, paintWord, wordSize } from '../paint/lettering';
import { FINE, signed, type SignPicture } from './signs';
import { paintSmallWord } from './smallWord';

/** Brush letters below this size can't be read. */
const SMALL = 20;

/**
 * Width and height are those of the whole picture, before FINE. They don't depend on the size of
 * the word, whose frame is measured from its letters.
 */
type Stamp = Lettering & { width: number; height: number };

export type Picture =
  | (Shape & { kind: 'shape' })
  | (SignPicture & { material: Material })
  | (Lettering & { kind: 'word' })
  | (Stamp & { kind: 'stamp' });

export interface PicturesInput {
  /** The file's name. */
  sheet: string;
  pictures: Record<string, Picture>;
}

/**
 * Paints each distinct look once, packs the canvases into one sheet and returns two files: the
 * image, and the JSON that tells where each name lies in it.
 */
export async function drawPictures({ sheet, pictures }: PicturesInput): Promise<Drawing> {
  // Names that look the same share a place.
  const looks = new Map<string, { canvas: Canvas; picture: Picture; names: string[] }>();
  for (const [name, picture] of Object.entries(pictures)) {
    // The text depends on the order of fields, so equal pictures with differently ordered fields
    // are painted twice. That costs only space.
    const look = JSON.stringify(picture);
    const known = looks.get(look);
    if (known) known.names.push(name);
    else looks.set(look, { canvas: await paint(picture), picture, names: [name] });
  }
  const drawn = [...looks.values()];
  const { width, height, at } = placed(sheet, drawn);
  const canvas = createCanvas(width, height);
  const g = canvas.getContext('2d');
  const frames: Record<string, object> = {};
  drawn.forEach((look, i) => {
    // The places from `pack` are matched by index, so `drawn` must keep its order between packing
    // and this loop.
    const [x, y] = at[i]!;
    g.drawImage(look.canvas, x, y);
    const borders = look.picture.kind === 'shape' ? bordersOf(look.picture) : {};
    for (const name of look.names)
      frames[name] = { frame: { x, y, w: look.canvas.width, h: look.canvas.height }, ...borders };
  });
  const path = `resource/assets/ui/${sheet}`;
  // The faint gradients of shapes would get stripes from a stronger packing.
  const quality = drawn.every(({ picture }) => picture.kind === 'shape') ? 100 : 74;
  // Frames count real pixels and `scale` carries FINE: a sign of size 40 has a frame 80 wide.
  const data = { frames, meta: { image: `${sheet}.webp`, scale: FINE } };
  return [
    [`${path}.webp`, await encode(canvas, quality)],
    [`${path}.json`, Buffer.from(JSON.stringify(data))],
  ];
}

/**
 * Whatever error packing throws becomes a SourceError that names the sheet and advises splitting
 * it.
 */
function placed(sheet: string, drawn: { canvas: Canvas }[]): ReturnType<typeof pack> {
  try {
    return pack(
      drawn.map(({ canvas }) => canvas),
      4,
    );
  } catch (error) {
    throw new SourceError(
      `content/art/pictures/${sheet}.json`,
      '',
      `${(error as Error).message}: split the file`,
    );
  }
}

async function paint(picture: Picture): Promise<Canvas> {
  switch (picture.kind) {
    case 'shape': {
      const canvas = createCanvas(picture.width * FINE, picture.height * FINE);
      // No target size is given, so the SVG's own size must already be FINE times the shape's
      // width and height to fill the canvas.
      canvas.getContext('2d').drawImage(await loadImage(Buffer.from(picture.svg)), 0, 0);
      return canvas;
    }
    case 'word': {
      const large = { ...picture, size: picture.size * FINE };
      // Single characters are those of number fonts, which stand close together.
      const isWord = Array.from(picture.text).length > 1;
      // The limit is compared with the size before FINE: two characters of size 18 go to the plain
      // font at 36 pixels, while a single digit of size 18 keeps its brush form.
      return isWord && picture.size < SMALL ? paintSmallWord(large) : paintWord(large);
    }
    case 'stamp':
      return stamped(picture);
    default:
      return signed(picture);
  }
}

/** A word in a slanted frame, as if pressed on with ink. */
function stamped({ width, height, ...word }: Stamp): Canvas {
  const canvas = createCanvas(width * FINE, height * FINE);
  const g = canvas.getContext('2d');
  const large = { ...word, size: word.size * FINE };
  const box = wordSize(large);
  // With the origin in the middle, the turn leaves the stamp centred on its canvas.
  g.translate((width * FINE) / 2, (height * FINE) / 2);
  g.rotate(-0.2);
  const { edge, face } = casts[word.cast ?? 'red'];
  // The appended `a8` is an alpha of 168/255, about 0.66, so the cast's edge colour must be
  // written with six hex digits.
  g.fillStyle = `${edge}a8`;
  g.strokeStyle = word.cast === 'red' ? '#d8462e' : face[1];
  g.lineWidth = 2.4 * FINE;
  g.beginPath();
  g.roundRect(-box.width / 2, -box.height / 2 + 4, box.width, box.height - 8, 5 * FINE);
  g.fill();
  g.stroke();
  // Back to the corner of the word's box, still turned, so that the letters slant with their
  // frame.
  g.translate(-box.width / 2, -box.height / 2);
  letterInto(g, large);
  return canvas;
}
