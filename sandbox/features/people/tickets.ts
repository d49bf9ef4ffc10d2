/** Hidden maps: who has a ticket stays as long as that is good, anybody else has a look a day. */
import { ItemColumn } from '#config/rows/item';
import { RoleModel } from '#net/models/RoleModel';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { closes } from '../../world/travel';
import { onUse } from '../../world/useItem';

const TICKET = 501;
const SECONDS = 3600;
const LOOK = 600;
/** The ticket to each map, by its key. */
const keys: Readonly<Record<number, number | undefined>> = { 177001: 1, 177002: 2, 177003: 3 };

/**
 * Ends are in world seconds, by key. Expired ones stay in the map, so every reader compares them
 * with the present.
 */
const tickets = ofHero(() => new Map<number, number>());

function tell(hero: Hero): void {
  const running = [...tickets(hero)].filter(([, end]) => end > hero.world.seconds());
  hero.send(
    RoleModel,
    73,
    running.map(([key, value]) => ({ key, value })),
  );
}
on(RoleModel, 72, tell);

onUse(TICKET, (hero, row) => {
  // Tickets don't add up: with 2400 seconds left, another one makes it 3600, not 6000.
  tickets(hero).set(Number(row[ItemColumn.useParam]), hero.world.seconds() + SECONDS);
  tell(hero);
  // Whoever is already inside gets his later end at once.
  stay(hero);
  return 1;
});

const stays = ofHero(() => ({ mapId: 0, until: 0 }));
/** When today's look at each map ends: it goes on while somebody is out. */
const looks = ofDay(() => ({ ends: new Map<number, number>() }));

closes((hero, mapId) => {
  const key = keys[mapId];
  const look = looks(hero).ends.get(mapId);
  // Without a look begun today there is nothing to run out, so the map is open.
  if (!key || look === undefined) return undefined;
  const until = Math.max(look, tickets(hero).get(key) ?? 0);
  return until > hero.world.seconds() ? undefined : '今天已经看过了，用一张小路票再来，或者等明天';
});

function tellStay(hero: Hero): void {
  const { mapId, until } = stays(hero);
  hero.send(RoleModel, 81, mapId ? [{ key: mapId, value: until }] : []);
}
on(RoleModel, 80, tellStay);

function stay(hero: Hero): void {
  const { place, world } = hero;
  const own = stays(hero);
  const key = keys[place?.id ?? 0];
  if (!place || !key) {
    // Timers still pending from the last map find another mapId and do nothing.
    own.mapId = 0;
    return;
  }
  const now = world.seconds();
  const { ends } = looks(hero);
  // Only the day's first arrival sets this end. Come at 1000, it is 1600, and coming back at 1300
  // leaves it there.
  const look = ends.get(place.id) ?? now + LOOK;
  ends.set(place.id, look);
  const until = Math.max(look, tickets(hero).get(key) ?? 0);
  Object.assign(own, { mapId: place.id, until });
  tellStay(hero);
  world.clock.after(Math.max(0, until - now) * 1000, () => {
    // `own` is shared by all the hero's timers, so an outdated one recognizes itself. With a look
    // until 1600 and a ticket used at 1200, `until` becomes 4800, and the timer at 1600 sends
    // nobody away.
    if (own.mapId !== place.id || own.until !== until) return;
    hero.warn('时间到了，小路已关闭');
    hero.goBack();
  });
}
when('arrived', stay);
