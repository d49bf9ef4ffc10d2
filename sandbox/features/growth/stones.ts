import { ItemColumn } from '#config/rows/item';
import { lastReached } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { XinfaModel } from '#net/models/XinfaModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { promised } from '../../world/promised';
import { isActive } from './relics';
import { reveal } from '../../world/views';

/** Stones of both kinds go into sockets: gems into those of books, soul and holy stones into relics and rings. */
const Kind = { GEM: 0, STONE: 1 } as const;

const SOCKETS = [0, 1, 2, 3, 4, 5];
const BOOKS = Array.from({ length: 12 }, (_, i) => 159 + i);
const RELICS = Array.from({ length: 12 }, (_, i) => 531 + i);
const RINGS = [41, 42, 43, 44, 324, 325];
/** Rows of `global`: what opens the sockets of rings, and the conditions for those of relics. */
const Setting = { PRICES: 42785, CONDITIONS: 43407 } as const;

const sockets = ofHero(() => ({ stones: new Map<string, number>(), opened: new Set<string>() }));
const keyOf = (place: number, socket: number): string => `${place}#${socket}`;
const stoneIn = (hero: Hero, place: number, socket: number): number =>
  sockets(hero).stones.get(keyOf(place, socket)) ?? 0;

function isOpen(hero: Hero, place: number, socket: number): boolean {
  if (RINGS.includes(place)) return socket === 0 || sockets(hero).opened.has(keyOf(place, socket));
  if (BOOKS.includes(place)) return true;
  const rules = entries(setting(Setting.CONDITIONS), '|').map((rule) => rule.split('#'));
  const rule = rules.find(([group, index]) => Number(group) === place && Number(index) === socket);
  return isActive(hero, place) && !missing(hero, rule?.[2] ?? '');
}

const bean = (hero: Hero, place: number, index: number) => ({
  index,
  state: Number(isOpen(hero, place, index)),
  lingShiId: stoneIn(hero, place, index),
});
/** What an active relic leaves out the client explains by the condition that opens it. */
const isListed = (hero: Hero, place: number, socket: number): boolean =>
  !RELICS.includes(place) || !isActive(hero, place) || isOpen(hero, place, socket);
const listOf = (hero: Hero, places: readonly number[]) =>
  places.map((place) => ({
    mijiIndex: place,
    lingShiList: SOCKETS.filter((socket) => isListed(hero, place, socket)).map((socket) =>
      bean(hero, place, socket),
    ),
  }));

const lists = (hero: Hero) => ({
  hunShiList: listOf(hero, [...RINGS, ...RELICS]),
  baoShiList: listOf(hero, BOOKS),
});
reveal(lists);

const tellAll = (hero: Hero): void => hero.send(XinfaModel, 3, lists(hero));
when('entered', tellAll);
// Either may open sockets.
when('starred', tellAll);
when('levelled', tellAll);

const tell = (hero: Hero, place: number, socket: number): void =>
  hero.send(XinfaModel, 2, {
    mijiIndex: place,
    lingShi: bean(hero, place, socket),
    type: BOOKS.includes(place) ? Kind.GEM : Kind.STONE,
  });

on(XinfaModel, 1, (hero, { subType, grid }) => {
  const price = entries(setting(Setting.PRICES))[grid - 1];
  if (!RINGS.includes(subType) || !price || isOpen(hero, subType, grid) || !hero.pays(price)) return;
  sockets(hero).opened.add(keyOf(subType, grid));
  tell(hero, subType, grid);
});

const subTypeOf = (itemId: number) => content.tables.xinfacfg[itemId]?.subType;

/** Books have sockets while they are worn. */
const isThere = (hero: Hero, place: number): boolean => !BOOKS.includes(place) || hero.worn.has(place);

const isOf = (rows: readonly { itemid: number }[] | undefined, itemId: number): boolean =>
  !!rows?.some((row) => row.itemid === itemId);

/** Gems have their socket; of the other stones each place takes one of a kind. */
function fits(hero: Hero, place: number, socket: number, itemId: number): boolean {
  if (!isThere(hero, place) || !isOpen(hero, place, socket) || !subTypeOf(itemId)) return false;
  if (BOOKS.includes(place)) {
    return isOf(content.tables.xinfa[Kind.GEM]?.[socket], itemId);
  }
  if (!isOf(Object.values(content.tables.xinfa[Kind.STONE] ?? {}).flat(), itemId)) return false;
  const others = SOCKETS.filter((other) => other !== socket).map((other) => stoneIn(hero, place, other));
  return !others.some((other) => other && subTypeOf(other) === subTypeOf(itemId));
}

/** Sets a stone in, or nothing; the one before goes back into the bag. */
function set(hero: Hero, place: number, socket: number, itemId: number): void {
  const before = stoneIn(hero, place, socket);
  sockets(hero).stones.set(keyOf(place, socket), itemId);
  if (before) hero.getBack(before, 1);
  hero.refresh();
  tell(hero, place, socket);
}

on(XinfaModel, 4, (hero, { subType, grid, itemId }) => {
  if (!fits(hero, subType, grid, itemId)) {
    const isTwice = !BOOKS.includes(subType) && isOpen(hero, subType, grid);
    return hero.warn(isTwice ? '同一种石头只能镶嵌一颗' : '这里放不进去');
  }
  if (hero.pays(`${itemId}#1`)) set(hero, subType, grid, itemId);
});
on(XinfaModel, 5, (hero, { subType, grid }) => {
  if (stoneIn(hero, subType, grid)) set(hero, subType, grid, 0);
});

/**
 * A stone that is set in counts among those that the next better one is made of. Its neighbours do, too, but only for what the
 * bag lacks.
 */
on(XinfaModel, 6, (hero, { subType, grid, itemId }) => {
  const isSet = itemId === 0;
  const stone = isSet ? stoneIn(hero, subType, grid) : itemId;
  const row = content.tables.xinfacfg[stone];
  const [material, ...others] = entries(row?.material);
  const needed = itemCount(material);
  if (!row?.product || !needed) return hero.warn('已达最高等级');
  const same = isSet ? SOCKETS.filter((socket) => stoneIn(hero, subType, socket) === needed.itemId) : [];
  const fromSockets = Math.max(1, needed.count - hero.bag.count(needed.itemId));
  const used = same.sort((a, b) => Number(b === grid) - Number(a === grid)).slice(0, fromSockets);
  const rest = needed.count - used.length;
  if (!hero.pays([rest > 0 && `${needed.itemId}#${rest}`, ...others].filter(Boolean).join('&'))) return;
  for (const socket of used) {
    sockets(hero).stones.set(keyOf(subType, socket), socket === grid ? row.product : 0);
    tell(hero, subType, socket);
  }
  if (!isSet) hero.gain(row.product, 1);
  hero.refresh();
});

/** Whether a stone is worth more in a socket than what is there: in relics and rings only of the same kind. */
function improves(place: number, now: number, itemId: number): boolean {
  const { xinfacfg } = content.tables;
  const isHigher = (xinfacfg[itemId]?.xinfaLevel ?? 0) > (xinfacfg[now]?.xinfaLevel ?? 0);
  return !now || (isHigher && (BOOKS.includes(place) || subTypeOf(itemId) === subTypeOf(now)));
}

/** Sets the best that the bag holds into the sockets of some places. Says how many stones went in. */
function fill(hero: Hero, places: readonly number[]): number {
  const best = Object.values(content.tables.xinfacfg).sort((a, b) => b.xinfaLevel - a.xinfaLevel);
  const sockets = places.flatMap((place) => SOCKETS.map((socket) => ({ place, socket })));
  const filled = new Set<string>();
  // What comes out of one socket may be of use in another.
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const { place, socket } of sockets) {
      const now = stoneIn(hero, place, socket);
      const stone = best.find(
        ({ itemid }) =>
          hero.bag.count(itemid) > 0 && improves(place, now, itemid) && fits(hero, place, socket, itemid),
      );
      if (!stone || !hero.bag.take(stone.itemid, 1)) continue;
      set(hero, place, socket, stone.itemid);
      filled.add(keyOf(place, socket));
      isDone = false;
    }
  }
  return filled.size;
}

/** The pages of relics and of rings ask alike, so the player hears where his stones went. */
on(XinfaModel, 7, (hero, { kind }) => {
  if (kind === Kind.GEM) {
    if (!BOOKS.some((place) => hero.worn.has(place))) return hero.warn('宝石要镶在秘籍里，请先穿戴秘籍');
    if (fill(hero, BOOKS) === 0) hero.warn('没有可以镶嵌的宝石');
    return;
  }
  const [relics, rings] = [fill(hero, RELICS), fill(hero, RINGS)];
  if (relics + rings === 0) return hero.warn('没有可以镶嵌的石头');
  const filled = [relics > 0 && `圣器镶入${relics}颗`, rings > 0 && `特戒镶入${rings}颗`];
  hero.inform(filled.filter(Boolean).join('，'));
});

on(XinfaModel, 8, (hero) => {
  const filled = BOOKS.flatMap((place) =>
    SOCKETS.filter((socket) => stoneIn(hero, place, socket)).map((socket) => ({ place, socket })),
  );
  for (const { place, socket } of filled) set(hero, place, socket, 0);
  if (filled.length === 0) hero.warn('没有镶着的宝石');
});

/** A book that is worn teaches what its text says. */
boon((hero) =>
  BOOKS.map((slot) =>
    promised(itemRow(hero.worn.get(slot)?.itemId ?? 0)?.[ItemColumn.skillText], hero.career),
  ),
);

/** The tier that the levels of some stones reach together. */
function suitOf(stones: readonly number[]): string | undefined {
  const total = stones.reduce((sum, id) => sum + (content.tables.xinfacfg[id]?.xinfaLevel ?? 0), 0);
  return lastReached(content.tables.xinfaSuit, ({ xinfaLevel }) => xinfaLevel <= total)?.attribute;
}

/** Stones in relics make a suit, and all stones together another one. Gems belong to none. */
boon((hero) => {
  const set = [...sockets(hero).stones].flatMap(([key, itemId]) => {
    const place = Number(key.split('#')[0]);
    return itemId > 0 && isThere(hero, place) ? { place, itemId } : [];
  });
  const of = (places: readonly number[]) =>
    set.flatMap(({ place, itemId }) => (places.includes(place) ? itemId : []));
  return [
    ...set.map(({ itemId }) => itemRow(itemId)?.[ItemColumn.attributes]),
    suitOf(of(RELICS)),
    suitOf(of([...RELICS, ...RINGS])),
  ];
});
