/** The icons that the tables name, each with the material that its name or `content/art/icons.json` tells. */
import { readFileSync } from 'node:fs';
import { SourceError } from '../../content/Output';
import type { Job } from '../jobs';
import type { IconInput } from './draw';
import { hasSign, type Material } from './emboss';

interface IconSource {
  /** By the colour at the end of an item's icon name: "key_gold". */
  materials: Record<string, Material>;
  /** Grounds and lights of skill icons. */
  elements: Record<string, { ground: [string, string]; material: Material }>;
  /** Which element a skill's sign belongs to; the parts of its name are tried in this order. */
  signs: Record<string, string>;
}

const file = 'content/art/icons.json';
const table = (name: string) =>
  Object.values(
    JSON.parse(readFileSync(`content/tables/${name}.json`, 'utf8')) as Record<
      string,
      Record<string, unknown>
    >,
  );

type Icon = IconInput['icons'][number];

export function iconJobs(): Job[] {
  const source = JSON.parse(readFileSync(file, 'utf8')) as IconSource;
  const names = (rows: Record<string, unknown>[], column: string): string[] => [
    ...new Set(
      rows.flatMap((row) => (typeof row[column] === 'string' ? row[column].split('#') : [])).filter(Boolean),
    ),
  ];
  const items = table('item');
  const icons: Icon[] = names(items, 'icon').map((name) => itemIcon(name, source));
  const skills = new Set([
    ...names(table('skill'), 'icon'),
    ...names(table('buff'), 'icon'),
    ...names(items, 'skillIcon'),
  ]);
  for (const name of skills) icons.push(skillIcon(name, source));
  const jobs: Job[] = [];
  for (let i = 0; i < icons.length; i += 16)
    jobs.push({ painter: 'icons', input: { icons: icons.slice(i, i + 16) } });
  return jobs;
}

function itemIcon(name: string, { materials }: IconSource): Icon {
  const cut = name.lastIndexOf('_');
  const [sign, colour] = cut < 0 ? [name, 'bronze'] : [name.slice(0, cut), name.slice(cut + 1)];
  const material = materials[colour];
  if (!material)
    throw new SourceError('content/tables/item.json', name, `${file} has no material "${colour}"`);
  if (!hasSign(sign))
    throw new SourceError('content/tables/item.json', name, `the icon set has no "${sign}"`);
  return { path: `resource/assets/icon/item/${name}.png`, sign, kind: 'item', material };
}

function skillIcon(name: string, { elements, signs }: IconSource): Icon {
  if (!hasSign(name))
    throw new SourceError('content/tables/skill.json', name, 'the icon set has no such icon');
  const key = Object.keys(signs).find((part) => name.includes(part));
  const element = elements[key ? signs[key]! : 'steel']!;
  return { path: `resource/assets/icon/skill/${name}.png`, sign: name, kind: 'skill', ...element };
}
