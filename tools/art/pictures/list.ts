/** The interface's pictures: every file of `content/art/pictures` is a sheet of its own. */
import { readdirSync, readFileSync } from 'node:fs';
import { parse } from 'node:path';
import { SourceError } from '../../content/Output';
import { families } from '../../content/skins/families';
import { type Shape, shapesIn } from '../../content/skins/looks';
import { hasSign, type Material } from '../icons/emboss';
import type { Job } from '../jobs';
import { rgb } from '../paint/colors';
import { casts, type Lettering, missingLetter } from '../paint/lettering';
import { readLines } from '../source';
import type { Picture, PicturesInput } from './draw';
import type { SignPicture } from './signs';

/**
 * Reads the picture sources of a folder and makes one drawing job for each sheet. A first pass
 * collects all names over all files, and a second one turns each source into finished pictures,
 * since a `like` may point to a name in a later file. On the way, letters, casts, signs, materials
 * and families are checked, so that a mistake stops the run with the file and name at fault before
 * anything is painted. What reaches the painter is plain data with colours and materials already
 * looked up.
 */
type Source =
  | (SignPicture & { material?: string; family?: string })
  | (Lettering & { kind: 'word' })
  | (Lettering & { kind: 'stamp'; width: number; height: number })
  /** A set of digits; a letter may stand for another sign. */
  | (Omit<Lettering, 'text'> & { kind: 'digits'; signs: string; letters?: Record<string, string> })
  /** The picture of another name once more. */
  | { like: string };

const looks = 'content/skins/common/looks.svg';

/** These load with the game, since new players see them at once; all others with the first window that shows one of their pictures. */
const atStart: Record<string, string> = { chat: 'game', hud: 'game', hudTouch: 'touch' };
/** More names of a sheet, by which code asks for digits. */
const moreNames: Record<string, string[]> = { hud: ['home_up_json', 'home_down_json', 'm_home_down_json'] };

/**
 * The file travels along so that errors found in the second pass can still name it.
 */
interface Named {
  file: string;
  source: Source | Shape;
}

export function pictureJobs(folder = 'content/art/pictures'): Job[] {
  // Sorting makes the order of jobs, and which of two files is blamed for a repeated name, the
  // same on every machine.
  const names = readdirSync(folder).sort();
  const all = new Map<string, Named>();
  const sheets = new Map<string, string[]>();
  for (const name of names) {
    const file = `${folder}/${name}`;
    const sheet = parse(name).name;
    for (const [key, source] of name.endsWith('.svg') ? shapesOf(file) : readLines<Source>(file)) {
      const other = all.get(key);
      // Names must be unique over all sheets, not just within one, because `like` looks them up
      // without naming a sheet.
      if (other) throw new SourceError(file, key, `${other.file} has a picture of this name, too`);
      all.set(key, { file, source });
      sheets.set(sheet, [...(sheets.get(sheet) ?? []), key]);
    }
  }
  // These shapes serve only as targets of `like`. They aren't put into `sheets`, so they get no
  // job by themselves.
  const common = new Map(shapesOf(looks).map(([key, source]) => [key, { file: looks, source }]));
  const { materials } = JSON.parse(readFileSync('content/art/icons.json', 'utf8')) as {
    materials: Record<string, Material>;
  };

  const pictureOf = (key: string, { file, source }: Named): [string, Picture][] => {
    if (!('like' in source)) return drawn(key, file, source, materials);
    const other = all.get(source.like) ?? common.get(source.like);
    // Only one step is followed: a `like` that points to another `like` fails, which also rules
    // out endless circles.
    if (!other || 'like' in other.source) throw new SourceError(file, key, `nothing draws "${source.like}"`);
    // The source is drawn under its own name and file, so errors point to where it is written.
    // Only the result takes the new key.
    return drawn(source.like, other.file, other.source, materials).map(([, picture]) => [key, picture]);
  };
  return Array.from(sheets, ([sheet, keys]): Job => {
    const pictures = Object.fromEntries(keys.flatMap((key) => pictureOf(key, all.get(key)!)));
    const path = `resource/assets/ui/${sheet}`;
    const names = [`${sheet}_json`, ...(moreNames[sheet] ?? [])];
    return {
      painter: 'pictures',
      input: { sheet, pictures } satisfies PicturesInput,
      makes: [path],
      resources: names.map((name, i) => ({
        name,
        type: 'sheet',
        url: `${path}.json`,
        subkeys: Object.keys(pictures),
        ...(i === 0 && sheet in atStart && { group: atStart[sheet] }),
      })),
    };
  });
}

const shapesOf = (file: string): [string, Shape][] =>
  shapesIn(file, readFileSync(file, 'utf8')).map((shape) => [shape.name, shape]);

/** What a line of the sources makes: one picture, or one for each digit. */
function drawn(
  key: string,
  file: string,
  source: Exclude<Source, { like: string }> | Shape,
  materials: Record<string, Material>,
): [string, Picture][] {
  const fail = (reason: string): never => {
    throw new SourceError(file, key, reason);
  };
  // The default cast serves the check alone. It isn't written into the picture, so the painter
  // applies its own default.
  const mustHave = (text: string, cast = 'gold'): void => {
    const missing = missingLetter(text);
    if (missing) fail(`the font has no "${missing}"`);
    if (!(cast in casts)) fail(`there is no cast "${cast}", only ${Object.keys(casts).join(', ')}`);
  };
  // Shapes from SVG files have no `kind` yet; its absence tells them from the other sources.
  if (!('kind' in source)) return [[key, { kind: 'shape', ...source }]];
  switch (source.kind) {
    case 'word':
    case 'stamp':
      mustHave(source.text, source.cast);
      return [[key, source]];
    case 'digits': {
      const { signs, letters = {}, ...look } = source;
      // An entry in `letters` wins over the same character in `signs`. With key `n`, signs `01`
      // and letters `{ d: '.' }`, the names are `n0`, `n1` and `nd`, the last showing a point.
      const digits = { ...Object.fromEntries(Array.from(signs, (sign) => [sign, sign])), ...letters };
      mustHave(Object.values(digits).join(''), look.cast);
      return Object.entries(digits).map(([name, text]) => [
        key + name,
        { ...look, kind: 'word', text, tight: true },
      ]);
    }
    default: {
      const { sign, material = 'bronze', family, ...look } = source;
      // A colour of its own goes before that of the family.
      const color = look.color ?? accentOf(family, fail);
      // Only a disc may come without a sign; any other kind without one fails here.
      if (sign === undefined ? look.kind !== 'disc' : !hasSign(sign)) fail(`the icon set has no "${sign}"`);
      return [
        [
          key,
          {
            ...look,
            ...(sign && { sign }),
            ...(color && { color }),
            material: materials[material] ?? fail(`there is no material "${material}"`),
          },
        ],
      ];
    }
  }
}

/** Discs of a family wear its colour, a shade darker than its lights. */
function accentOf(family: string | undefined, fail: (reason: string) => never): string | undefined {
  if (!family) return undefined;
  const accent = (families as Record<string, string>)[family] ?? fail(`there is no family "${family}"`);
  // A part of 200 becomes 156, or `9c`. A part of 10 becomes 8, which needs the padding to `08` to
  // keep the colour six digits long.
  const parts = rgb(accent).map((part) => Math.round(part * 0.78));
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}
