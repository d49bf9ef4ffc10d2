import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import type { Lair } from '../../world/Lair';
import { ofHero } from '../../world/ofHero';
import { gives, Offers } from '../activities/shapes';

// ---- bounties: bosses to bring down, each once

type Bounty = RowOf<'xuanShang'>;

const targetsOf = ({ monsterId }: Bounty): number[] =>
  entries(monsterId).map((target) => numberAt(target, 0));

const kills = ofHero(() => new Set<number>());
const bounties = new Offers<Bounty>(
  ({ type }) => type,
  (row, hero) => ({
    reward: row.reward,
    condition: row.condition2,
    isReached: targetsOf(row).every((monsterId) => kills(hero).has(monsterId)),
  }),
);

const tell = (hero: Hero): void =>
  hero.send(
    XuanshangModel,
    1,
    inOrder(content.tables.xuanShang).map((row) => ({
      type: row.type,
      killInfoList: targetsOf(row).map((monsterId) => Number(kills(hero).has(monsterId))),
      hasDraw: bounties.count(hero, row) > 0,
    })),
  );
when('entered', tell);
when('killed', (hero, { monsterId, isBoss }) => {
  if (!isBoss || kills(hero).has(monsterId)) return;
  kills(hero).add(monsterId);
  tell(hero);
});
gives(XuanshangModel, 2, bounties, ({ type }) => content.tables.xuanShang[type], tell);

// ---- where bosses live, and when the others return

/** The city of divine weapons asks for its bosses by one kind and reads them under another. */
const CITY = 16;
/** The row of `kuafuzhanchang` that tells of it. */
const CITY_FIELD = 7;
/** Its kind of instance. */
const CITY_KIND = 302;
/** Cells: the whole map. */

const lairsOf = ({ world }: Hero, mapIds: readonly number[], monsterIds: readonly number[]): Lair[] =>
  mapIds
    .flatMap((mapId) => world.places.get(mapId)?.lairs ?? [])
    .filter(({ monsterId }) => monsterIds.includes(monsterId));
const living = (lairs: readonly Lair[]): number => lairs.filter(({ lives }) => lives).length;

on(XuanshangModel, 3, (hero, { bossType: type }) => {
  const row = content.tables.bossTiaoZhan[type];
  const countList = numbers(row?.mapid).map((mapId) => {
    const lairs = lairsOf(hero, [mapId], numbers(row?.showid));
    const count = living(lairs);
    return { mapId, count, sumCount: lairs.length, isAlive: Number(count > 0) };
  });
  hero.send(XuanshangModel, 4, { type, countList });
});

on(XuanshangModel, 6, (hero) => {
  const { world } = hero;
  const second = ({ returnsAt }: Lair) => (returnsAt ? Math.ceil(world.timeAt(returnsAt) / 1000) : 0);
  const maps = [...world.places.values()].map(({ id, lairs }) => ({
    mapId: id,
    bossInfo: lairs
      .filter(({ isTold }) => isTold)
      .map((lair) => ({ monsterId: lair.monsterId, reliveTime: second(lair) })),
  }));
  hero.send(
    XuanshangModel,
    5,
    maps.filter(({ bossInfo }) => bossInfo.length > 0),
  );
  const rows = inOrder(content.tables.bossTiaoZhan).filter(({ mapid }) => mapid);
  const totals = rows.map(({ type, mapid, showid }) => {
    const lairs = lairsOf(hero, numbers(mapid), numbers(showid));
    return { type, totalCount: lairs.length, liveCount: living(lairs) };
  });
  hero.send(XuanshangModel, 7, totals);
});

function tellLiving(hero: Hero, kind: number): void {
  const rows = inOrder(content.tables.bossTiaoZhan).filter(({ type1 }) => type1 === kind);
  const countList = rows.flatMap(({ mapid, showid }) =>
    numbers(mapid).flatMap((mapId) =>
      numbers(showid).map((monsterId) => ({ mapId, monsterId, count: livingAt(hero, mapId, monsterId) })),
    ),
  );
  // The hub of the battlefields asks for those who hold the city itself.
  const { mapid = 0, monsterid = '' } = (kind === CITY && content.tables.kuafuzhanchang[CITY_FIELD]) || {};
  const holders = numbers(monsterid).map((monsterId) => {
    return { mapId: mapid, monsterId, count: livingAt(hero, mapid, monsterId) };
  });
  hero.send(XuanshangModel, 12, { type: kind === CITY ? 0 : kind, countList: [...countList, ...holders] });
}
on(XuanshangModel, 13, (hero, { kind }) => tellLiving(hero, kind));

/** In a copy of a map its own monsters count. */
function livingAt(hero: Hero, mapId: number, monsterId: number): number {
  const { place } = hero;
  if (!(place instanceof Instance) || place.id !== mapId) return living(lairsOf(hero, [mapId], [monsterId]));
  return place.counts().find(({ key }) => key === monsterId)?.value ?? 0;
}
when('killed', (hero, { place }) => {
  if (place instanceof Instance && place.rules.duplicateType === CITY_KIND) tellLiving(hero, CITY);
});

/** The bosses that a player wants on top of his lists, the last one chosen first. */
const pins = ofHero(() => ({ types: [] as number[] }));
on(XuanshangModel, 8, (hero, { bossType, pinned }) => {
  const others = pins(hero).types.filter((type) => type !== bossType);
  pins(hero).types = pinned ? [bossType, ...others] : others;
  hero.send(XuanshangModel, 9, pins(hero).types);
});
when('entered', (hero) => hero.send(XuanshangModel, 9, pins(hero).types));
