/*
 * Tells heroes when the bosses of certain maps return and which of them stand awakened, and lets
 * heroes call back, awaken or sweep bosses for a price. A config row ties a map to an ordinary
 * boss and its awakened form, and the lair found from it shows which of the two lives. Requests
 * and arrivals are answered to one hero, while deaths, returns, gathering and paid calls are told
 * to everybody in the place.
 */
import type { RowOf } from '#config/tables';
import { itemCounts, sumCounts } from '#logic/text/items';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { content } from '../../../content';
import { on } from '../../../server/messages';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import type { Lair } from '../../../world/Lair';
import type { World } from '../../../world/World';
import { holdsCard } from '../../offers/valueCards';
import { isPaidFor } from '../../gear/bossDrops';
import { returnsOn, tellLists } from '../../bossLists';
import { tellHurts } from './fights';
import { tellGifts, tellPrivileges } from './offers';
import { pairs } from './pairs';
import { tellStamina } from './stamina';

type Boss = RowOf<'honghuangconfig'>;

/** The activity of the card that lets heroes sweep. */
const CARD = 201119;

const rows = (): Boss[] => Object.values(content.tables.honghuangconfig);
/**
 * Looks for the ordinary boss's id even while the awakened form stands there; `tellAwake` and
 * `call` then tell the two apart by `lair.monster`.
 */
const lairOf = (world: World, { mapCfgId, boss }: Boss): Lair | undefined =>
  world.places.get(mapCfgId)?.lairs.find(({ monsterId }) => monsterId === boss);

function tellBosses(hero: Hero, mapId: number): void {
  const place = hero.world.places.get(mapId);
  if (place) hero.send(XuanshangModel, 5, [returnsOn(place)]);
}
on(HonghuangModel, 13, (hero, { mapId }) => tellBosses(hero, mapId));

function tellAwake(hero: Hero): void {
  const awake = rows().filter((row) => {
    const lair = lairOf(hero.world, row);
    return lair?.lives && lair.monster?.monsterId === row.awakeBoss;
  });
  // Keyed by the ordinary boss's id, although it is the awakened one that stands there.
  hero.send(HonghuangModel, 9, pairs(new Map(awake.map(({ boss }) => [boss, 1]))));
}

on(HonghuangModel, 14, (hero) => {
  tellGifts(hero);
  tellStamina(hero);
  tellPrivileges(hero);
  tellAwake(hero);
  if (hero.place) tellBosses(hero, hero.place.id);
});

/** Maps whose panels tell when their bosses return. */
const isWild = (mapId: number): boolean =>
  rows().some(({ mapCfgId }) => mapCfgId === mapId) ||
  Object.values(content.tables.fuliboss).some(({ duplicateid }) => duplicateid === mapId);

when('arrived', (hero) => {
  if (hero.place && isWild(hero.place.id)) tellBosses(hero, hero.place.id);
});

when('killed', ({ place }, { isBoss }) => {
  if (isBoss && place && isWild(place.id)) for (const hero of place.heroes()) tellAwake(hero);
});
when('returned', ({ place, isTold }) => {
  if (isTold && isWild(place.id)) tellAll(place);
});
when('gathered', ({ place }) => {
  if (place && isWild(place.id)) tellAll(place);
});

function tellAll(place: Lair['place']): void {
  for (const hero of place.heroes()) {
    tellBosses(hero, place.id);
    tellAwake(hero);
  }
}

/** Calls a dead boss back, or wakes a living one: a token pays for either. */
const TOKEN = '803#1';

function call(hero: Hero, bossId: number, isAwakening: boolean): void {
  const row = rows().find(({ boss }) => boss === bossId);
  const lair = row && lairOf(hero.world, row);
  // Ends silently for an unknown boss, a hero who is elsewhere, or the awakening of a boss that
  // has no awakened form.
  if (!lair || lair.place !== hero.place || (isAwakening && !row.awakeBoss)) return;
  // The id of what lives there now, undefined when the boss is dead. Calling back needs undefined,
  // awakening needs an id other than `awakeBoss`, and the token is charged only after these tests.
  const living = lair.lives ? lair.monster?.monsterId : undefined;
  if (isAwakening && !living) hero.warn('不能觉醒已死亡Boss');
  else if (isAwakening && living === row.awakeBoss) hero.warn('Boss已觉醒');
  else if (!isAwakening && living) hero.warn('Boss还活着');
  else if (hero.pays(TOKEN)) {
    // Has to come first, since the steps after it work on the new `lair.monster`.
    lair.replace(isAwakening ? row.awakeBoss : bossId);
    isPaidFor(lair.monster!);
    tellHurts(lair.place.heroes(), lair.monster!);
    tellAll(lair.place);
    tellLists(lair.place, bossId);
  }
}
on(HonghuangModel, 5, (hero, { bossId }) => call(hero, bossId, false));
on(HonghuangModel, 8, (hero, { bossId }) => call(hero, bossId, true));

/** What the bosses of a map give those who have the card, without going there; with a token twice as much. */
on(HonghuangModel, 23, (hero, { sweepId, useToken }) => {
  const row = content.tables.honghuangsaodang[sweepId];
  if (!holdsCard(hero, CARD)) return hero.warn('开通荣耀月卡可扫荡');
  if (!row || !hero.pays(useToken ? `${row.cost}&${row.awakeCost}` : row.cost, row.condition)) return;
  const bosses = rows().filter(({ type, sub }) => type === row.type && sub === row.sub);
  // Counts of the same item are added up over the bosses before doubling: 3 from one and 2 from
  // another make 5, or 10 with a token.
  const gifts = sumCounts(bosses.flatMap(({ gift }) => itemCounts(gift)));
  const rewards = new Map([...gifts].map(([itemId, count]) => [itemId, useToken ? count * 2 : count]));
  for (const [itemId, count] of rewards) hero.gain(itemId, count);
  hero.send(HonghuangModel, 24, pairs(rewards));
});
