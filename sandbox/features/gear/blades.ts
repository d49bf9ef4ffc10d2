import { ItemColumn } from '#config/rows/item';
import { boon } from '../../world/boons';
import { Buff } from '../../world/buffKinds';
import type { Fighter } from '../../world/Fighter';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { promised } from '../../world/promised';
import { strike } from '../../world/strike';

const WEAPON = 1;
/** How often the best weapons strike once more, and how often their element joins in. */
const Chance = { AGAIN: 0.2, ELEMENT: 0.1 } as const;
const LIGHTNING = 12051;

/** A further blow at the same target, which itself brings no other. */
export function strikeAgain(hero: Hero, target: Fighter, skillId: number): void {
  if (!target.isDead) strike(hero, { skillId, power: 100, targets: [target], x: target.x, y: target.y });
}

/** Fire, thunder and poison: one for each career. */
const elements = [
  (hero: Hero, target: Fighter) => target.addBuff(Buff.FLAME, hero, hero.power.attack[1]),
  (hero: Hero, target: Fighter) => strikeAgain(hero, target, LIGHTNING),
  (hero: Hero, target: Fighter) => target.addBuff(Buff.BURN, hero, hero.power.attack[1]),
];

const weaponRow = (hero: Hero) => itemRow(hero.worn.get(WEAPON)?.itemId ?? 0);

when('hit', (hero, target, skillId) => {
  const row = weaponRow(hero);
  if (!row) return;
  if (row[ItemColumn.skillText] && hero.world.chance(Chance.AGAIN)) strikeAgain(hero, target, skillId);
  const joins = row[ItemColumn.elementText] && !target.isDead && hero.world.chance(Chance.ELEMENT);
  if (joins) elements[hero.career - 1]?.(hero, target);
});

boon((hero) => [promised(weaponRow(hero)?.[ItemColumn.treasureText], hero.career)]);

/** The swords whose light mends those who walk with their bearer, and how much of their health each gives back. */
const LANTERN_SWORDS: Readonly<Record<number, number>> = { 70101: 0.03, 70102: 0.05 };
const [LANTERN_SLOT, REACH] = [701, 8];

when('killed', (hero) => {
  const share = LANTERN_SWORDS[hero.worn.get(LANTERN_SLOT)?.itemId ?? 0];
  if (!share) return;
  for (const mate of hero.team?.members ?? []) {
    if (mate === hero || mate.isDead || mate.place !== hero.place || mate.distance(hero) > REACH) continue;
    if (mate.heal(mate.maxHp * share) > 0) mate.tellHealth();
  }
});
