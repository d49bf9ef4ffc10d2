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

/** As they stood before anybody's new day began, and who has his prize already. */
const results = ofEach<World, { midnight: number; podiums: Podium[]; paid: Set<Hero> }>(() => ({
  midnight: 0,
  podiums: [],
  paid: new Set(),
}));

/**
 * Who has gone to bed before midnight keeps his place: the rankings are made as if all were still there. He is paid at once,
 * since other ones may stand when he comes back.
 */
function settle(world: World): void {
  const away = world.players.filter((hero) => !world.heroes.has(hero));
  const recent = away.filter(wasHereYesterday);
  for (const hero of recent) world.heroes.add(hero);
  const podiums = sources.flatMap((source) => source(world));
  for (const hero of recent) world.heroes.delete(hero);
  const paid = away.filter(
    (hero) => recent.includes(hero) || podiums.some(({ ranked }) => ranked.includes(hero)),
  );
  Object.assign(results(world), { midnight: world.midnight, podiums, paid: new Set(paid) });
  for (const hero of paid) pay(hero, podiums);
}

function pay(hero: Hero, podiums: readonly Podium[]): void {
  for (const { title, ranked, prizeOf } of podiums) {
    const place = ranked.findIndex((one) => one === hero || one === hero.guild) + 1;
    const items = place > 0 && prizeOf(place, hero);
    const who = ranked[place - 1] === hero ? '您' : '您的行会';
    const content = `${title}结算了，${who}排在第${place}名。名次有价，请收好。`;
    if (items) sendMail(hero, { title: `${title}奖励`, content, items });
  }
}

when('dawning', (hero) => {
  const { world } = hero;
  const last = results(world);
  if (last.midnight !== world.midnight) settle(world);
  if (!(hero instanceof Walker) && !last.paid.has(hero)) pay(hero, last.podiums);
});
