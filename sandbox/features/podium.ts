import { when } from '../world/happenings';
import type { Guild } from '../world/Guild';
import type { Hero } from '../world/Hero';
import { ofEach } from '../world/ofHero';
import { Walker } from '../world/Walker';
import type { World } from '../world/World';
import { sendMail } from './mail';

/** A ranking whose places are worth something. */
interface Podium {
  title: string;
  /** A guild's place is that of all its members. */
  ranked: readonly (Hero | Guild)[];
  /** None: the place has no reward. */
  prizeOf(place: number, hero: Hero): string | undefined;
}

const sources: ((world: World) => Podium[])[] = [];

/** Pays the places of rankings at midnight, by mail. */
export const paysPlaces = (podiums: (world: World) => Podium[]): void => void sources.push(podiums);

/** As they stood before anybody's new day began. */
const results = ofEach<World, { midnight: number; podiums: Podium[] }>(() => ({ midnight: 0, podiums: [] }));

when('dawning', (hero) => {
  const { world } = hero;
  const last = results(world);
  if (last.midnight !== world.midnight) {
    last.midnight = world.midnight;
    last.podiums = sources.flatMap((podiums) => podiums(world));
  }
  if (hero instanceof Walker) return;
  for (const { title, ranked, prizeOf } of last.podiums) {
    const place = ranked.findIndex((one) => one === hero || one === hero.guild) + 1;
    const items = place > 0 && prizeOf(place, hero);
    const who = ranked[place - 1] === hero ? '您' : '您的行会';
    const content = `${title}结算了，${who}排在第${place}名。名次有价，请收好。`;
    if (items) sendMail(hero, { title: `${title}奖励`, content, items });
  }
});
