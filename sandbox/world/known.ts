import { when } from './happenings';
import type { Hero } from './Hero';
import { ofEach } from './ofHero';
import { Walker } from './Walker';
import type { World } from './World';

/** So many of those who have played by themselves are remembered. */
const MOST = 200;
const gone = ofEach<World, Hero[]>(() => []);

when('left', (hero) => {
  if (!(hero instanceof Walker)) return;
  const all = gone(hero.world);
  all.push(hero);
  if (all.length > MOST) all.shift();
});

/** Everybody whom rankings name: who goes keeps his place. */
export function knownHeroes(world: World): Hero[] {
  return [...new Set([...world.heroes, ...world.players, ...gone(world)])];
}
