import { Drop } from './Drop';
import { happened } from './happenings';
import type { Hero } from './Hero';
import { loot } from './loot';
import type { Monster } from './Monster';

/** Heroes learn nothing from monsters so far below them. */
const BENEATH = 12;

/** What a hero gets for a monster: experience at once, the rest lies around the corpse. */
export function reward(hero: Hero, monster: Monster): void {
  const { row, place, x, y } = monster;
  const gap = Math.max(0, hero.level - monster.level);
  const share = Math.max(0, 1 - gap / BENEATH);
  hero.learn(Math.ceil(row.exp * share * (1 + hero.buffed('teaches'))));
  for (const [itemId, count] of loot(hero, monster)) {
    if (monster.isPlant) {
      hero.gain(itemId, count);
      continue;
    }
    const [column, line] = place!.grid.nearestReachable([x, y], spread(hero, monster), 2) ?? [x, y];
    place!.add(new Drop(itemId, count, hero, monster), column, line);
  }
  happened('killed', hero, monster);
}

const spread = ({ world }: Hero, { x, y }: Monster): [number, number] => [
  x + world.whole(-2, 2),
  y + world.whole(-2, 2),
];
