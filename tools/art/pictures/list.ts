/** The interface's pictures, as `hud.svg`, `pictures.json` and `words.json` in `content/art` list them. */
import { readFileSync } from 'node:fs';
import { SourceError } from '../../content/Output';
import { hasSign, type Material } from '../icons/emboss';
import type { Job } from '../jobs';
import type { Lettering } from '../paint/lettering';
import { mustBe } from '../source';
import type { PicturesInput, SignPicture } from './draw';

interface Words {
  words: Record<string, Lettering>;
  /** Sets of digits; a letter may stand for another sign. */
  numbers: Record<string, Omit<Lettering, 'text'> & { signs: string; letters?: Record<string, string> }>;
  stamps: Record<string, Lettering & { width: number; height: number }>;
}

/** Words of this size come when a window shows them. */
const LARGE = 40;
const folder = 'content/art';
const read = <T>(name: string): T => JSON.parse(readFileSync(`${folder}/${name}`, 'utf8')) as T;

export function pictureJobs(): Job[] {
  const { materials } = read<{ materials: Record<string, Material> }>('icons.json');
  const { words, numbers, stamps } = read<Words>('words.json');
  const signs = Object.entries(
    read<Record<string, SignPicture & { material?: string }>>('pictures.json'),
  ).map(([name, picture]) => {
    const { sign, material = 'bronze' } = picture;
    mustBe(materials, material, 'pictures', name);
    if (!hasSign(sign))
      throw new SourceError(`${folder}/pictures.json`, name, `the icon set has no "${sign}"`);
    return [name, { ...picture, material: materials[material]! }] as const;
  });
  const digits = Object.entries(numbers).flatMap(([prefix, { signs: text, letters = {}, ...look }]) =>
    [...Array.from(text, (sign) => [sign, sign] as const), ...Object.entries(letters)].map(
      ([name, sign]) => [prefix + name, { ...look, text: sign, tight: true }] as const,
    ),
  );
  const wordList = Object.entries(words);
  const file = `${folder}/hud.svg`;
  const aliases = read<Record<string, string[]>>('aliases.json');
  const inputs: PicturesInput[] = [
    {
      make: 'shapes',
      aliases,
      atlas: 'hud',
      names: ['hud_json'],
      group: 'game',
      file,
      svg: readFileSync(file, 'utf8'),
    },
    {
      make: 'signs',
      aliases,
      atlas: 'signs',
      // The main screen asks for its digits by the names of these sheets.
      names: ['signs_json', 'home_up_json', 'home_down_json', 'm_home_down_json'],
      group: 'game',
      signs: Object.fromEntries(signs),
      words: {
        ...Object.fromEntries(wordList.filter(([, { size }]) => size < LARGE)),
        ...Object.fromEntries(digits),
      },
      stamps,
    },
    {
      make: 'signs',
      aliases,
      atlas: 'banners',
      names: ['banners_json'],
      signs: {},
      words: Object.fromEntries(wordList.filter(([, { size }]) => size >= LARGE)),
      stamps: {},
    },
  ];
  return inputs.map((input) => ({ painter: 'pictures', input }));
}
