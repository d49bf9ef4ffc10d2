import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

/** How long a hero has been here today: in his earlier visits, and since when in this one, by the clock. */
interface Stay {
  before: number;
  since: number | undefined;
}
const stays = ofHero((): Stay => ({ before: 0, since: undefined }));
const here = (hero: Hero): number => {
  const { before, since } = stays(hero);
  return before + (since === undefined ? 0 : hero.world.clock.now - since);
};
/** In seconds. */
export const onlineToday = (hero: Hero): number => Math.floor(here(hero) / 1000);

when('entered', (hero) => void (stays(hero).since ??= hero.world.clock.now));
when('lost', (hero) => void Object.assign(stays(hero), { before: here(hero), since: undefined }));
when('dawned', (hero) => {
  const stay = stays(hero);
  stay.before = 0;
  if (stay.since !== undefined) stay.since = hero.world.clock.now;
});

/** Tells when a hero has been here for so many seconds of a day. */
export function afterOnline(seconds: readonly number[], tell: (hero: Hero) => void): void {
  const wait = (hero: Hero): void => {
    const { since } = stays(hero);
    for (const each of seconds.filter((one) => one > onlineToday(hero))) {
      hero.world.clock.after(each * 1000 - here(hero), () => {
        if (since !== undefined && stays(hero).since === since) tell(hero);
      });
    }
  };
  when('entered', wait);
  when('dawned', wait);
}
