import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { timedPlays } from '#logic/maps/timedPlays';
import { lists } from '#logic/text/joined';
import { DreamLandModel } from '#net/models/DreamLandModel';
import { PlayModel } from '#net/models/PlayModel';
import { TianmenModel } from '#net/models/TianmenModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Lair } from '../../world/Lair';
import type { Monster } from '../../world/Monster';
import { findsOf, holdsBack, leavesMore } from '../../world/loot';
import { ofHero } from '../../world/ofHero';
import { lessonOf } from '../../world/reward';
import { proclaim } from '../../world/say';
import { onUse } from '../../world/useItem';
import type { World } from '../../world/World';
import { visit } from './visits';

type Row = RowOf<'mapPlay'>;

/** Kinds of play: bosses of the fields, the dreamland, the heavenly gate. */
const Play = { BOSSES: 1, DREAMLAND: 22, GATE: 33 } as const;
const CHALLENGES = 10;
/** Milliseconds until one that was used comes back. */
const RETURN = 3_600_000;
/** The announcement that a boss has shown up. */
const RETURNED = 1002;
/** Milliseconds that a hero may stay where his time is told. */
const STAY = 600_000;
/** The use of items that let him stay as long again. */
const MORE_TIME = 8244;

const rowsOf = (mapType: number): Row[] =>
  Object.values(content.tables.mapPlay).filter((row) => row.mapType === mapType);
const playOf = (mapId?: number): Row | undefined => content.tables.mapPlay[mapId ?? 0];
const lairOf = (world: World, { id, monsterId }: Row): Lair | undefined =>
  world.places.get(id)?.lairs.find((lair) => lair.monsterId === monsterId);

// ---- the bosses of a kind of play, and what a hero has set for each

/** How many of them a hero has used, by kind of play, and when the next one comes back. */
const challenges = ofHero(() => new Map<number, { used: number; returnsAt: number }>());

function challengesOf(hero: Hero, mapType: number): { used: number; returnsAt: number } {
  const count = challenges(hero).get(mapType) ?? { used: 0, returnsAt: 0 };
  challenges(hero).set(mapType, count);
  return count;
}

function useChallenges(hero: Hero, mapType: number, used: number): void {
  const count = challengesOf(hero, mapType);
  if (count.used === 0) waitForChallenge(hero, mapType);
  count.used += used;
}

function waitForChallenge(hero: Hero, mapType: number): void {
  const { clock } = hero.world;
  const count = challengesOf(hero, mapType);
  count.returnsAt = clock.now + RETURN;
  clock.after(RETURN, () => {
    count.used -= 1;
    if (count.used > 0) waitForChallenge(hero, mapType);
    tellBosses(hero, mapType);
  });
}

/** How he came to the boss with whom he is now, and whether he has paid for the next one. */
const challenged = ofHero(() => ({ isDouble: false, isPaid: false }));

const settings = ofHero(() => ({
  followed: new Set<number>(),
  doubled: new Set<number>(),
  announced: new Set<number>(),
}));

function tellBosses(hero: Hero, mapType: number): void {
  const { world } = hero;
  const bossList = rowsOf(mapType).flatMap((row) => {
    const lair = lairOf(world, row);
    if (!lair) return [];
    const { monster, returnsAt } = lair;
    return {
      mapId: row.id,
      hp: Long.fromNumber(monster?.hp ?? 0),
      totalHp: Long.fromNumber(monster?.maxHp ?? 0),
      dieState: Number(!lair.lives),
      reliveTime: returnsAt && Math.ceil((returnsAt - world.clock.now) / 1000),
      ownerName: monster?.owner?.name ?? '',
      num: [...lair.place.heroes()].length,
      forgeryId: 0,
    };
  });
  const { used, returnsAt } = challengesOf(hero, mapType);
  const leftTime = used > 0 ? Math.ceil((returnsAt - world.clock.now) / 1000) : 0;
  hero.send(PlayModel, 10, { mapType, curNum: CHALLENGES - used, maxNum: CHALLENGES, leftTime, bossList });
}
on(PlayModel, 9, (hero, { mapType }) => tellBosses(hero, mapType));

function tellAll({ heroes }: World, mapType: number): void {
  for (const hero of heroes) tellBosses(hero, mapType);
}

function put(set: Set<number>, entry: number, isIn: boolean): void {
  if (isIn) set.add(entry);
  else set.delete(entry);
}

on(PlayModel, 14, (hero, { mapId, on: follow }) => {
  if (!playOf(mapId)) return;
  put(settings(hero).followed, mapId, follow === 1);
  hero.send(PlayModel, 15, [{ mapId, follow, auto: 0 }]);
});
on(PlayModel, 27, (hero, { mapId, on: isDoubleChallenge }) => {
  if (!playOf(mapId)) return;
  put(settings(hero).doubled, mapId, isDoubleChallenge === 1);
  hero.send(PlayModel, 28, { mapId, isDoubleChallenge });
});
on(PlayModel, 45, (hero, { bossType, remind }) => {
  put(settings(hero).announced, bossType, remind === 1);
  hero.send(PlayModel, 46, [...settings(hero).announced]);
});

when('entered', (hero) => {
  const { followed, doubled, announced } = settings(hero);
  hero.send(
    PlayModel,
    15,
    [...followed].map((mapId) => ({ mapId, follow: 1, auto: 0 })),
  );
  for (const mapId of doubled) hero.send(PlayModel, 28, { mapId, isDoubleChallenge: 1 });
  hero.send(PlayModel, 46, [...announced]);
  for (const mapType of new Set(Object.values(content.tables.mapPlay).map((row) => row.mapType))) {
    if (rowsOf(mapType).some(({ monsterId }) => monsterId)) tellBosses(hero, mapType);
  }
});

// Everybody hears of the death and the return of such a boss.
when('killed', ({ world, place }, monster) => {
  const play = playOf(place?.id);
  if (play?.monsterId !== monster.monsterId) return;
  for (const hero of world.heroes) hero.send(PlayModel, 19, play.id);
  tellAll(world, play.mapType);
});
when('returned', ({ place, monsterId }) => {
  const play = playOf(place.id);
  if (play?.monsterId !== monsterId) return;
  tellAll(place.world, play.mapType);
  for (const hero of place.world.heroes) hero.send(PlayModel, 16, play.id);
});

/** Fights of which news is on its way. */
const fought = new WeakSet<Monster>();
const NEWS = 1000;

/** Lists follow a fight: how the boss stands, and whose it is. */
when('struck', ({ world }, monster) => {
  const play = playOf(monster.place?.id);
  if (play?.monsterId !== monster.monsterId || fought.has(monster)) return;
  fought.add(monster);
  world.clock.after(NEWS, () => {
    fought.delete(monster);
    tellAll(world, play.mapType);
  });
});

/** Who wanted to be told of a kind of boss hears when one returns. */
when('returned', ({ place, monster, monsterId }) => {
  const kinds = Object.values(content.tables.bossTiaoZhan)
    .filter(({ showid, mapid }) => lists(showid, monsterId) && lists(mapid, place.id))
    .map(({ type }) => type);
  const listeners = [...place.world.heroes].filter((hero) =>
    kinds.some((type) => settings(hero).announced.has(type)),
  );
  proclaim(listeners, RETURNED, monster?.name ?? '', place.row.name);
});

const hasLeft = (hero: Hero, { mapType }: Row, price: number): boolean =>
  challengesOf(hero, mapType).used + price <= CHALLENGES;
/** The play that a monster is the boss of. */
function playWith({ place, monsterId }: Monster): Row | undefined {
  const play = playOf(place?.id);
  return play?.monsterId === monsterId ? play : undefined;
}

/** One that returns while he stays takes another challenge, or two for both rewards as long as he has them. */
function priceOf(hero: Hero, play: Row): number {
  const { isDouble, isPaid } = challenged(hero);
  return isDouble && (isPaid || hasLeft(hero, play, 2)) ? 2 : 1;
}
const isFree = (hero: Hero, play: Row): boolean => challenged(hero).isPaid || hasLeft(hero, play, 1);

leavesMore((hero, monster) => {
  const play = playWith(monster);
  return play && priceOf(hero, play) > 1 ? findsOf(hero, monster) : [];
});
holdsBack((hero, monster) => {
  const play = playWith(monster);
  return !!play && !isFree(hero, play) && '挑战次数已用完';
});
when('killed', (hero, monster) => {
  const play = playWith(monster);
  if (!play || !isFree(hero, play)) return;
  const price = priceOf(hero, play);
  if (price > 1) hero.learn(Math.ceil(lessonOf(hero, monster)));
  if (!challenged(hero).isPaid) useChallenges(hero, play.mapType, price);
  challenged(hero).isPaid = false;
  tellBosses(hero, play.mapType);
});

// ---- going there, and how long one may stay

/** Maps that features let heroes into by themselves. */
export const doors = new Map<number, (hero: Hero) => void>();

function enter(hero: Hero, mapId: number): void {
  const door = doors.get(mapId);
  if (door) return door(hero);
  const play = playOf(mapId);
  if (!play) return hero.warn('去不了那里');
  const refusal = missing(hero, play.condition);
  if (refusal) return hero.warn(refusal);
  const lair = lairOf(hero.world, play);
  if (play.monsterId && hero.place === lair?.place) return hero.warn('你已经在这里了');
  if (play.monsterId && !lair?.lives) return hero.warn('首领还没复活，过会儿再来');
  const price = settings(hero).doubled.has(mapId) ? 2 : 1;
  if (play.monsterId && !hasLeft(hero, play, price))
    return hero.warn(hasLeft(hero, play, 1) ? '双倍奖励要用两次挑战，只剩一次了' : '挑战次数不足');
  if (!visit(hero, mapId) || !play.monsterId) return;
  Object.assign(challenged(hero), { isDouble: price > 1, isPaid: true });
  useChallenges(hero, play.mapType, price);
  tellAll(hero.world, play.mapType);
}
on(PlayModel, 3, (hero, { mapId }) => enter(hero, mapId));
on(DreamLandModel, 2, (hero, { mapId }) => enter(hero, mapId));
on(TianmenModel, 2, (hero) => enter(hero, rowsOf(Play.GATE)[0]?.id ?? 0));
on(PlayModel, 24, (hero) => void hero.goBack());

const stays = ofHero(() => ({ mapId: 0, until: 0 }));

/** Lets a hero stay where he is until a moment of the clock, and tells him. */
function letStay(hero: Hero, play: Row, until: number): void {
  const stay = stays(hero);
  const { clock } = hero.world;
  if (stay.mapId !== play.id || stay.until !== until) {
    Object.assign(stay, { mapId: play.id, until });
    clock.after(until - clock.now, () => {
      if (stay.mapId !== play.id || stay.until !== until) return;
      hero.inform(`时间到了，已离开${content.tables.map[play.id]?.name}`);
      hero.goBack();
    });
  }
  const seconds = Math.ceil((stay.until - clock.now) / 1000);
  if (play.mapType === Play.DREAMLAND) hero.send(DreamLandModel, 1, seconds);
  else if (play.mapType === Play.GATE) hero.send(TianmenModel, 1, seconds);
  else hero.send(PlayModel, 42, seconds);
}

when('arrived', (hero) => {
  const stay = stays(hero);
  const play = playOf(hero.place?.id);
  // Who comes back after a lost connection goes on with the time that he had.
  if (play && timedPlays.includes(play.mapType))
    letStay(hero, play, stay.mapId === play.id ? stay.until : hero.world.clock.now + STAY);
  else stay.mapId = 0;
});

onUse(MORE_TIME, (hero, row, count) => {
  const { mapId, until } = stays(hero);
  const play = playOf(mapId);
  if (!play) {
    hero.warn(`${row[ItemColumn.name]}只在限时地图里有用`);
    return 0;
  }
  letStay(hero, play, until + count * STAY);
  return count;
});
