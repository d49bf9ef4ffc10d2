/** Hidden maps: who has a ticket stays as long as that is good, anybody else has a look. */
import { ItemColumn } from '#config/rows/item';
import { RoleModel } from '#net/models/RoleModel';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { onUse } from '../../world/useItem';

const TICKET = 501;
const SECONDS = 3600;
const LOOK = 600;
/** The ticket to each map, by its key. */
const keys: Readonly<Record<number, number | undefined>> = { 177001: 1, 177002: 2, 177003: 3 };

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
  tickets(hero).set(Number(row[ItemColumn.useParam]), hero.world.seconds() + SECONDS);
  tell(hero);
  stay(hero);
  return 1;
});

const stays = ofHero(() => ({ mapId: 0, until: 0 }));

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
    own.mapId = 0;
    return;
  }
  const now = world.seconds();
  const given = own.mapId === place.id ? own.until : now + LOOK;
  const until = Math.max(given, tickets(hero).get(key) ?? 0);
  Object.assign(own, { mapId: place.id, until });
  tellStay(hero);
  world.clock.after((until - now) * 1000, () => {
    if (own.mapId !== place.id || own.until !== until) return;
    hero.warn('时间到了，小路已关闭');
    hero.goBack();
  });
}
when('arrived', stay);
