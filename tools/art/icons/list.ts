/** The icons that the tables name, each with the material that its name or `content/art/icons.json` tells. */
import { readFileSync } from 'node:fs';
import { SourceError } from '../../content/Output';
import { readTable } from '../../content/tables';
import type { FigureInput } from '../figures/draw';
import type { Job } from '../jobs';
import { readList } from '../source';
import type { IconInput } from './draw';
import { hasSign, type Material } from './emboss';
import type { Worn } from './wear';

/**
 * The parsed JSON is only cast to this shape, so a wrong entry shows up where it is used, not
 * where it is read.
 */
interface IconSource {
  /** By the colour at the end of an item's icon name: "key_gold". */
  materials: Record<string, Material>;
  /** Grounds and lights of skill icons. */
  elements: Record<string, { ground: [string, string]; material: Material }>;
  /** Which element a skill's sign belongs to; the parts of its name are tried in this order. */
  signs: Record<string, string>;
}

const file = 'content/art/icons.json';
const table = (name: string) => Object.values(readTable(name)) as Record<string, unknown>[];

export function iconJobs(): Job[] {
  const source = JSON.parse(readFileSync(file, 'utf8')) as IconSource;
  // A cell may hold several names joined by "#": "a#b" gives a and b. Empty names, cells that
  // aren't text and repeats drop out; the order of first sight stays.
  const names = (rows: Record<string, unknown>[], column: string): string[] => [
    ...new Set(
      rows.flatMap((row) => (typeof row[column] === 'string' ? row[column].split('#') : [])).filter(Boolean),
    ),
  ];
  const items = table('item');
  // Of several models in a cell only the first counts, and of several rows with the same icon the
  // last one wins.
  const models = new Map(
    items.flatMap(({ icon, model }) => (typeof model === 'string' ? [[icon, model.split('#')[0]!]] : [])),
  );
  const figures = Object.fromEntries(readList<Omit<FigureInput, 'id'>>('figures'));
  const icons: IconInput[] = [...names(items, 'icon'), ...names(table('petSkill'), 'pic')].map((name) => {
    const icon = itemIcon(name, 'icon/item', source);
    // Names without a model, or whose model isn't in the figures list, keep the plain sign.
    const figure = figures[models.get(name) ?? ''];
    return figure ? { ...icon, worn: wornAs(figure, icon.material) } : icon;
  });
  const tasks = names(table('qirifengshen_task'), 'pic');
  // Both tables paint into the same folder, so a name found in both must give one job only.
  const events = new Set([...names(table('dailyActivityShow'), 'icon'), ...tasks]);
  icons.push(...[...events].map((name) => itemIcon(name, 'activity/daily', source)));
  icons.push(...names(table('activitys'), 'iconName').map((name) => itemIcon(name, 'activity', source)));
  // Rows of this table hold a further layer of records, one step deeper than in the other tables.
  const sectSkills = table('menpaiskill').flatMap(
    (levels) => Object.values(levels) as Record<string, unknown>[],
  );
  // One set over all the sources, since every skill icon goes to the same folder whichever table
  // names it.
  const skills = new Set([
    ...['icon1', 'icon2', 'icon3'].flatMap((column) => names(sectSkills, column)),
    ...names(table('skill'), 'icon'),
    ...names(table('buff'), 'icon'),
    ...names(items, 'skillIcon'),
  ]);
  for (const name of skills) icons.push(skillIcon(name, source));
  // Jobs list what they make without the ending.
  return icons.map((icon) => ({ painter: 'icons', input: icon, makes: [icon.path.replace('.png', '')] }));
}

/** The model in the colour that the icon's name tells: several pieces share a model. */
function wornAs({ layer, dress }: Omit<FigureInput, 'id'>, { colors }: Material): Worn | undefined {
  // Only a figure with a layer is recoloured, and in a copy: the same figure may serve icons of
  // other colours.
  if (!layer) return dress;
  return { ...layer, colors: { ...layer.colors, main: colors[1] } };
}

function itemIcon(name: string, folder: string, { materials }: IconSource): IconInput {
  // Only the last "_" parts sign and colour: "old_key_gold" is the sign "old_key" in gold. A name
  // without "_" is all sign, in bronze.
  const cut = name.lastIndexOf('_');
  const [sign, colour] = cut < 0 ? [name, 'bronze'] : [name.slice(0, cut), name.slice(cut + 1)];
  const material = materials[colour];
  if (!material) throw new SourceError('content/tables', name, `${file} has no material "${colour}"`);
  if (!hasSign(sign)) throw new SourceError('content/tables', name, `the icon set has no "${sign}"`);
  return { path: `resource/assets/${folder}/${name}.png`, sign, kind: 'item', material };
}

function skillIcon(name: string, { elements, signs }: IconSource): IconInput {
  if (!hasSign(name))
    throw new SourceError('content/tables/skill.json', name, 'the icon set has no such icon');
  // The first listed part that occurs anywhere in the name wins, even if a later one fits more
  // closely. Without a match the element is steel, so the JSON must have that entry.
  const key = Object.keys(signs).find((part) => name.includes(part));
  const element = elements[key ? signs[key]! : 'steel']!;
  return { path: `resource/assets/icon/skill/${name}.png`, sign: name, kind: 'skill', ...element };
}
