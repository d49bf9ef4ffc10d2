import { escapeMarkup } from '#logic/html/markup';
import { Group43Model } from '#net/models/Group43Model';
import { MapModel } from '#net/models/MapModel';
import { content } from '../content';
import { on } from '../server/messages';
import { fieldFor } from '../world/battlefields';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { Instance } from '../world/Instance';
import type { Lair } from '../world/Lair';
import { ofHero } from '../world/ofHero';
import { proclaim } from '../world/say';
import type { Place } from '../world/Place';
import { storyWants } from './tasks';

/** How panels read the state of a boss: below 0 it lives, above 0 is the moment of its death. */
const ALIVE = -1;
const ADDED = 1;
const SYSTEM_LINE = 3;

/** The monsters of a map: how many of each kind live, and where its bosses are or when they died. */
function tellMonsters(hero: Hero, mapId: number): void {
  const { world, place } = hero;
  const lairs = world.places.get(mapId)?.lairs ?? [];
  const counts = new Map(lairs.map(({ monsterId }) => [monsterId, 0]));
  for (const lair of lairs.filter(({ lives }) => lives))
    counts.set(lair.monsterId, counts.get(lair.monsterId)! + 1);
  const bosses = lairs.filter((lair) => lair.isBoss);
  const isOwn = place instanceof Instance && place.id === mapId;
  const living = isOwn ? place.counts().map(({ key, value }) => [key, value]) : [...counts];
  hero.send(MapModel, 80, {
    mapId,
    monsterList: living.map((entry) => entry.join('#')),
    monsterTimeList: bosses.map((lair) => {
      const state = lair.lives ? ALIVE : world.timeAt(lair.diedAt);
      const { x, y } = lair.monster ?? lair.home;
      return [lair.monsterId, state, x, y, 0].join('#');
    }),
  });
}
/** The map that a player has asked for last: a window may still show it. */
const asked = ofHero(() => ({ mapId: 0 }));
on(MapModel, 79, (hero, { mapId }) => {
  asked(hero).mapId = mapId;
  tellMonsters(hero, mapId);
});

/** Panels follow what happens around the hero, and windows what happens on the map that they tell of. */
function tellAll(place: Place): void {
  const isCopy = place instanceof Instance;
  for (const hero of place.world.heroes)
    if (hero.place === place || (!isCopy && asked(hero).mapId === place.id)) tellMonsters(hero, place.id);
}
when('killed', ({ place }, { isBoss }) => {
  if (place && (isBoss || place instanceof Instance)) tellAll(place);
});
when('returned', ({ place, isBoss }) => {
  if (isBoss) tellAll(place);
});

/** Cells from where a boss lives: whom the story sends there doesn't wait because others have just been there. */
const NEAR = 8;
when('stepped', (hero) => {
  const isHis = ({ isBoss, lives, home, monsterId }: Lair): boolean =>
    isBoss && !lives && hero.distance(home) <= NEAR && storyWants(hero, monsterId);
  if (hero.client) hero.place?.lairs.find(isHis)?.refill();
});

/** The bosses on the hero's map, for its picture. */
on(MapModel, 87, (hero) => {
  const bosses = hero.place?.lairs.filter((lair) => lair.isBoss && lair.lives) ?? [];
  const monsters = bosses.map(({ monster, monsterId }) => ({
    lid: monster!.lid,
    cfgId: monsterId,
    point: { x: monster!.x, y: monster!.y },
  }));
  hero.send(MapModel, 86, { isRequest: true, action: ADDED, monsters });
});

/** The bosses of the battlefields between servers call for challengers of their strength when they return. */
when('returned', ({ place, monster, isBoss }) => {
  const field = Object.values(content.tables.kuafuzhanchang).find(({ mapid }) => mapid === place.id);
  if (!isBoss || !field?.announce) return;
  const able = [...place.world.heroes].filter((hero) => fieldFor(hero, field.index) === field);
  proclaim(able, field.announce, monster?.name ?? '', place.row.name);
});

/** Some bosses return each minute: that the same hero fells them again is no news for ten. */
const OLD_NEWS = 600_000;
const felled = ofHero(() => new Map<number, number>());

/** The world hears who has brought a boss down that everybody may fight. */
when('killed', (hero, victim) => {
  if (!victim.isBoss || hero.place instanceof Instance) return;
  const { now } = hero.world.clock;
  const last = felled(hero).get(victim.monsterId) ?? -OLD_NEWS;
  if (now < last + OLD_NEWS) return;
  felled(hero).set(victim.monsterId, now);
  const text = escapeMarkup(`${hero.name}在${hero.place?.row.name}击败了${victim.name}！`);
  for (const other of hero.world.heroes) other.send(Group43Model, 23, { content: text, type: SYSTEM_LINE });
});
