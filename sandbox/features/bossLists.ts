/** Lists of bosses: where they live, when the others return, and which ones a player keeps on top. */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { lists, numbers } from '#logic/text/joined';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { content } from '../content';
import { on } from '../server/messages';
import { fieldsOf } from '../world/battlefields';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { Instance } from '../world/Instance';
import type { Lair } from '../world/Lair';
import { ofHero } from '../world/ofHero';
import type { Place } from '../world/Place';

/** The kinds of the lists for which a monster on a map stands. */
export const kindsAt = (mapId: number, monsterId: number): RowOf<'bossTiaoZhan'>[] =>
  inOrder(content.tables.bossTiaoZhan).filter(
    ({ showid, mapid }) => lists(showid, monsterId) && lists(mapid, mapId),
  );

/** The city of divine weapons asks for its bosses by one kind and reads them under another. */
const CITY = 16;
/** The kind of battlefield that it is. */
const CITY_FIELD = 7;
/** Its kind of instance. */
const CITY_KIND = 302;

/** The maps of a row, to some of which several ways lead. */
const mapsOf = (mapid = ''): number[] => [...new Set(numbers(mapid))];

const lairsOf = ({ world }: Hero, mapIds: readonly number[], monsterIds: readonly number[]): Lair[] =>
  mapIds
    .flatMap((mapId) => world.places.get(mapId)?.lairs ?? [])
    .filter(({ monsterId }) => monsterIds.includes(monsterId));
const living = (lairs: readonly Lair[]): number => lairs.filter(({ lives }) => lives).length;

function tellCounts(hero: Hero, type: number): void {
  const row = content.tables.bossTiaoZhan[type];
  const countList = mapsOf(row?.mapid).map((mapId) => {
    const lairs = lairsOf(hero, [mapId], numbers(row?.showid));
    const count = living(lairs);
    return { mapId, count, sumCount: lairs.length, isAlive: Number(count > 0) };
  });
  hero.send(XuanshangModel, 4, { type, countList });
}
on(XuanshangModel, 3, (hero, { bossType }) => tellCounts(hero, bossType));

/** When the bosses of a map return, and what can be gathered there. */
export function returnsOn({ id, lairs, world }: Place) {
  const bossInfo = lairs
    .filter(({ isTold }) => isTold)
    .map(({ monsterId, returnsAt }) => {
      return { monsterId, reliveTime: returnsAt && Math.ceil(world.timeAt(returnsAt) / 1000) };
    });
  return { mapId: id, bossInfo };
}

/** Everybody's lists follow what happens to a boss of the open world. */
export function tellLists(place: Place, monsterId: number): void {
  const { world } = place;
  if (world.places.get(place.id) !== place) return;
  const kinds = kindsAt(place.id, monsterId);
  for (const hero of world.heroes) {
    hero.send(XuanshangModel, 5, [returnsOn(place)]);
    for (const { type } of kinds) tellCounts(hero, type);
  }
}
when('killed', (_, monster) => {
  // One that has been awakened counts as whom it was before.
  const lair = monster.place?.lairs.find((one) => one.monster === monster);
  if (lair?.isBoss) tellLists(lair.place, lair.monsterId);
});
when('returned', ({ isBoss, place, monsterId }) => {
  if (isBoss) tellLists(place, monsterId);
});

on(XuanshangModel, 6, (hero) => {
  const maps = [...hero.world.places.values()].map(returnsOn);
  hero.send(
    XuanshangModel,
    5,
    maps.filter(({ bossInfo }) => bossInfo.length > 0),
  );
  const rows = inOrder(content.tables.bossTiaoZhan).filter(({ mapid }) => mapid);
  const totals = rows.map(({ type, mapid, showid }) => {
    const lairs = lairsOf(hero, mapsOf(mapid), numbers(showid));
    return { type, totalCount: lairs.length, liveCount: living(lairs) };
  });
  hero.send(XuanshangModel, 7, totals);
});

function tellLiving(hero: Hero, kind: number): void {
  const rows = inOrder(content.tables.bossTiaoZhan).filter(({ type1 }) => type1 === kind);
  const countList = rows.flatMap(({ mapid, showid }) =>
    mapsOf(mapid).flatMap((mapId) =>
      numbers(showid).map((monsterId) => ({ mapId, monsterId, count: livingAt(hero, mapId, monsterId) })),
    ),
  );
  // The hub of the battlefields asks for those who hold the city itself.
  const cities = kind === CITY ? fieldsOf(CITY_FIELD) : [];
  const holders = cities.flatMap(({ mapid, monsterid }) =>
    numbers(monsterid).map((monsterId) => {
      return { mapId: mapid, monsterId, count: livingAt(hero, mapid, monsterId) };
    }),
  );
  hero.send(XuanshangModel, 12, { type: kind === CITY ? 0 : kind, countList: [...countList, ...holders] });
}
/** Who has asked for the bosses of the city hears of them from then on. */
const watches = ofHero(() => ({ city: false }));
on(XuanshangModel, 13, (hero, { kind }) => {
  watches(hero).city ||= kind === CITY;
  tellLiving(hero, kind);
});

/** In a copy of a map its own monsters count. */
function livingAt(hero: Hero, mapId: number, monsterId: number): number {
  const { place } = hero;
  if (!(place instanceof Instance) || place.id !== mapId) return living(lairsOf(hero, [mapId], [monsterId]));
  return place.counts().find(({ key }) => key === monsterId)?.value ?? 0;
}
function tellCity(place: Place): void {
  const isCity = fieldsOf(CITY_FIELD).some(({ mapid }) => mapid === place.id);
  for (const hero of place.world.heroes) if (isCity && watches(hero).city) tellLiving(hero, CITY);
}
when('killed', (hero, { place, isBoss }) => {
  if (place instanceof Instance && place.rules.duplicateType === CITY_KIND) tellLiving(hero, CITY);
  else if (place && isBoss) tellCity(place);
});
when('returned', ({ isBoss, place }) => {
  if (isBoss) tellCity(place);
});

/** The bosses that a player wants on top of his lists, the last one chosen first. */
const pins = ofHero(() => ({ types: [] as number[] }));
on(XuanshangModel, 8, (hero, { bossType, pinned }) => {
  const others = pins(hero).types.filter((type) => type !== bossType);
  pins(hero).types = pinned ? [bossType, ...others] : others;
  hero.send(XuanshangModel, 9, pins(hero).types);
});
when('entered', (hero) => hero.send(XuanshangModel, 9, pins(hero).types));
