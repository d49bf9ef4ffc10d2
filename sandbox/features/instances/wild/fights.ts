/** Who has hurt a boss of the zones most: everybody there sees it. */
import { numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../../content';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import type { Monster } from '../../../world/Monster';
import { ofEach } from '../../../world/ofHero';

/** The settings that list the maps of the wild zones and of the realm of beasts. */
const ZONES = [43310, 46261];
const PLACES = 10;

const hurts = ofEach((_boss: Monster) => new Map<Hero, number>());

const isZone = (mapId: number): boolean =>
  ZONES.some((id) => numbers(setting(id)).includes(mapId)) ||
  Object.values(content.tables.xianlingmijing).some((row) => row.mapId === mapId);

/** Who has hurt it most, as heroes there are told. */
export function tellHurts(heroes: Iterable<Hero>, monster: Monster): void {
  const rankBeanList = [...hurts(monster)]
    .sort(([, a], [, b]) => b - a)
    .slice(0, PLACES)
    .map(([who, sum], place) => ({
      rank: place + 1,
      rid: who.lid,
      playName: who.name,
      unionName: who.guild?.name ?? '',
      hurt: Long.fromNumber(sum),
    }));
  for (const hero of heroes) hero.send(MapModel, 84, { monsterCfgId: monster.monsterId, rankBeanList });
}

when('struck', (hero, monster, hurt) => {
  if (!hero.place || !monster.isBoss || !isZone(hero.place.id)) return;
  const all = hurts(monster);
  all.set(hero, (all.get(hero) ?? 0) + hurt);
  tellHurts(hero.place.heroes(), monster);
});

/** What players know is about the last one. */
when('returned', ({ place, monster }) => {
  if (monster?.isBoss && isZone(place.id)) tellHurts(place.heroes(), monster);
});
when('arrived', (hero) => {
  const { place } = hero;
  if (!place || !isZone(place.id)) return;
  for (const { monster } of place.lairs) if (monster?.isBoss) tellHurts([hero], monster);
});
