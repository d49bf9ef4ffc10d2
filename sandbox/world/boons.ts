import { type Attributes, parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { entries, numbers } from '#logic/text/joined';
import type { Hero } from './Hero';

/** What features give to a hero besides level and gear: texts "id#value|id#value". */
type Boon = (hero: Hero) => Iterable<string | undefined>;

const boons: Boon[] = [];

/** Lets a feature make heroes stronger. What it gives has changed: `hero.refresh()`. */
export const boon = (gives: Boon): void => void boons.push(gives);

/** What may keep a hero on his feet when a blow would fell him: says whether it did. */
type LastStand = (hero: Hero) => boolean;

const lastStands: LastStand[] = [];
export const lastStand = (holds: LastStand): void => void lastStands.push(holds);
export const standsOn = (hero: Hero): boolean => lastStands.some((holds) => holds(hero));

/** What a hero wears may change the blows that reach him, and those that he deals. */
interface Charm {
  /** What is left of a blow for him. */
  softens?: (hero: Hero, hurt: number) => number;
  /** The share of shields that his own blows ignore. */
  pierces?: (hero: Hero) => number;
}

const charms: Charm[] = [];
export const charm = (does: Charm): void => void charms.push(does);
export const softened = (hero: Hero, hurt: number): number =>
  charms.reduce((left, { softens }) => softens?.(hero, left) ?? left, hurt);
export const piercing = (hero: Hero): number =>
  Math.min(
    1,
    charms.reduce((sum, { pierces }) => sum + (pierces?.(hero) ?? 0), 0),
  );

/** Adds up what all features give. */
export function addBoons(hero: Hero, sum: Record<number, number>): void {
  for (const text of boons.flatMap((gives) => [...gives(hero)])) addAttributes(sum, text, hero.career);
}

/** What a text gives to a hero of his career. */
export const attributesFor = ({ career }: Hero, text: string | undefined): Attributes =>
  parseAttributes(careerPart(text, '&', 'orFirst', career));

/** Adds "id#value|id#value", one text for all or one a career joined by "&". */
export function addAttributes(sum: Record<number, number>, text: string | undefined, career: number): void {
  const texts = entries(text);
  for (const pair of entries(texts[career - 1] ?? texts[0], '|')) {
    const [id = 0, value = 0] = numbers(pair);
    sum[id] = (sum[id] ?? 0) + value;
  }
}
