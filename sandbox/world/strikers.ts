import type { Hero } from './Hero';
import { when } from './happenings';
import type { Monster } from './Monster';
import { ofEach } from './ofHero';

/** Who has struck a monster, whoever owns it. */
export const strikersOf = ofEach((_monster: Monster) => new Set<Hero>());
when('struck', (hero, monster) => void strikersOf(monster).add(hero));
