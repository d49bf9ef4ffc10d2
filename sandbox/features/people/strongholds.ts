/** The battle for strongholds: its map shows where everybody is while somebody looks at it. */
import { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

const BEAT = 1000;
const Camp = { FRIENDS: 1, OTHERS: 2 } as const;

const watching = ofHero((): { stop?: (() => void) | undefined } => ({}));

/**
 * Can be called when nothing runs; the handle is dropped so that a timer is stopped just once.
 */
function stop(hero: Hero): void {
  watching(hero).stop?.();
  watching(hero).stop = undefined;
}

function tellPlaces(hero: Hero): void {
  const { place } = hero;
  // The beat ends itself once the hero has no place or no connection.
  if (!place || !hero.client) return stop(hero);
  // Without a guild a hero has no friend but himself.
  const isFriend = (one: Hero) => one === hero || (!!hero.guild && one.guild === hero.guild);
  const places = [...place.heroes()].map((one) => ({
    rid: one.lid,
    camp: isFriend(one) ? Camp.FRIENDS : Camp.OTHERS,
    x: one.x,
    y: one.y,
  }));
  hero.send(CanyonHegemonyModel, 15, places);
}

on(CanyonHegemonyModel, 13, (hero) => {
  // An earlier beat must end first, or its handle would be overwritten and nothing could stop it.
  stop(hero);
  watching(hero).stop = hero.world.clock.every(BEAT, () => tellPlaces(hero));
  tellPlaces(hero);
});
on(CanyonHegemonyModel, 14, stop);
