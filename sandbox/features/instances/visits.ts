import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { refusalOf } from '../../world/travel';

/** Takes a hero to a map that many visit, if it is open to him. Says whether he goes. */
export function visit(hero: Hero, mapId: number, place = hero.world.places.get(mapId)): boolean {
  const refusal = place ? refusalOf(hero, mapId) : '去不了那里';
  if (refusal) hero.warn(refusal);
  if (!place || refusal || hero.isDead) return false;
  hero.headFor(place, ...place.entrance);
  return true;
}

/** Runs when a hero comes to a map from another one. After a lost connection he was there all the time. */
export function onVisit(run: (hero: Hero, mapId: number) => void): void {
  const last = ofHero(() => ({ mapId: 0 }));
  when('arrived', (hero) => {
    const mapId = hero.place!.id;
    if (last(hero).mapId !== mapId) run(hero, mapId);
    last(hero).mapId = mapId;
  });
}
