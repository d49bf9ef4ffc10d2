import type { Hero } from '../../world/Hero';
import { refusalOf } from '../../world/travel';

/** Takes a hero to a map that many visit, if it is open to him. Says whether he goes. */
export function visit(hero: Hero, mapId: number): boolean {
  const place = hero.world.places.get(mapId);
  const refusal = place ? refusalOf(hero, mapId) : '去不了那里';
  if (refusal) hero.warn(refusal);
  if (!place || refusal || hero.isDead) return false;
  hero.headFor(place, ...place.entrance);
  return true;
}
