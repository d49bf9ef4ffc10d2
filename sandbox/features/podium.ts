import { when } from '../world/happenings';
import type { Guild } from '../world/Guild';
import type { Hero } from '../world/Hero';
import { ofEach } from '../world/ofHero';
import { Walker } from '../world/Walker';
import type { World } from '../world/World';
import { wasHereYesterday } from '../world/days';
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

/** Who has gone to bed before midnight keeps his place: the rankings are made as if all were still there. */
function rankAll(world: World): Podium[] {
  const players = [...world.accounts.values()].flatMap(({ heroes }) => heroes);
  const away = players.filter((hero) => !world.heroes.has(hero) && wasHereYesterday(hero));
  for (const hero of away) world.heroes.add(hero);
  const podiums = sources.flatMap((source) => source(world));
  for (const hero of away) world.heroes.delete(hero);
  return podiums;
}

when('dawning', (hero) => {
  const { world } = hero;
  const last = results(world);
  if (last.midnight !== world.midnight)
    Object.assign(last, { midnight: world.midnight, podiums: rankAll(world) });
  if (hero instanceof Walker) return;
  for (const { title, ranked, prizeOf } of last.podiums) {
    const place = ranked.findIndex((one) => one === hero || one === hero.guild) + 1;
    const items = place > 0 && prizeOf(place, hero);
    const who = ranked[place - 1] === hero ? '您' : '您的行会';
    const content = `${title}结算了，${who}排在第${place}名。名次有价，请收好。`;
    if (items) sendMail(hero, { title: `${title}奖励`, content, items });
  }
});
