import { ItemColumn } from '#config/rows/item';
import { content } from '../content';
import { Hero } from './Hero';
import { itemRow, newItem } from './items';
import type { World } from './World';

/** The clothes on his back. */
const CLOTHES = 10051;
/** The skill that each career can do from birth. */
export const firstSkills = [0, 11031, 12011, 13041];

interface Role {
  name: string;
  sex: number;
  career: number;
}

/** Somebody new, who will begin in town. */
export function newHero(world: World, { name, sex, career }: Role): Hero {
  const hero = new Hero(world, name, sex, career);
  wear(hero, CLOTHES);
  hero.skills.set(firstSkills[career]!, 1);
  hero.heading = home(world);
  return hero;
}

/** Puts a new piece on somebody. */
export function wear(hero: Hero, itemId: number): void {
  const slot = itemRow(itemId)?.[ItemColumn.slot];
  if (!slot) return;
  hero.worn.set(slot, newItem(itemId, 1, 0));
  hero.refresh();
  hero.restore();
}

/** Where the return stone leads: the cell that maps name, on the first map that is safe all over. */
export function home(world: World): { place: NonNullable<Hero['place']>; x: number; y: number } {
  const row = Object.values(content.tables.map).find((map) => map.safe === 1 && world.places.has(map.id));
  const place = row && world.places.get(row.id);
  if (!place) throw new Error('no map is safe: there is no town');
  const [x = 0, y = 0] = row.homeXY.split('#').map(Number);
  return { place, x, y };
}
