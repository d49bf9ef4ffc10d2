/*
 * Counts for a day how many invaders of the battlefield a hero has helped to fell, and pays for it
 * in tasks. Kills raise a count per chain, tasks compare it with their rate, and a claim marks the
 * task as paid before it gives the award. Apart from that, the heroes on an invaded map are told
 * the health and deaths of its bosses, at once on arrivals, kills and returns and at most once a
 * second during fights. Trials in instances send their monster counts by the same message.
 */
import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { TianmoModel } from '#net/models/TianmoModel';
import { content, setting } from '../content';
import { on } from '../server/messages';
import { fieldsOf } from '../world/battlefields';
import { Boss } from '../world/Boss';
import { ofDay } from '../world/days';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { Instance } from '../world/Instance';
import type { Monster } from '../world/Monster';
import { ofEach } from '../world/ofHero';
import type { Place } from '../world/Place';
import { sendLeftovers } from './mail';

/** The kind of battlefield that they invade. */
const INVADED = 4;
const isInvaded = (place?: Place): boolean => fieldsOf(INVADED).some(({ mapid }) => mapid === place?.id);
const LEADER = 43058;
/** The chains of tasks, by who has to fall. */
const Chain = { demons: 1, captains: 2, leader: 3 } as const;

interface Deeds {
  /** How many of each chain have fallen. */
  done: Map<number, number>;
  claimed: Set<number>;
}
const deeds = ofDay((): Deeds => ({ done: new Map(), claimed: new Set() }), {
  // Gets the deeds of the day that is over: rewards that were earned but not claimed are joined
  // into one mail.
  end(hero, last) {
    const open = Object.values(content.tables.tianmoTask).filter((row) => waits(last, row));
    sendLeftovers(hero, '天魔来袭', open.map(({ award }) => award).join('&'));
  },
  tell: tellTasks,
});

/**
 * With a rate of 10, nine kills aren't enough, and ten are until the id is in `claimed`. Claims
 * and the mail at the end of the day both rely on this test.
 */
const waits = ({ done, claimed }: Deeds, { id, type, rate }: RowOf<'tianmoTask'>): boolean =>
  !claimed.has(id) && (done.get(type) ?? 0) >= rate;

function tellTasks(hero: Hero): void {
  const { done, claimed } = deeds(hero);
  const taskInfo = Object.values(content.tables.tianmoTask).map(({ id, type, rate }) => ({
    key: id,
    value: Math.min(rate, done.get(type) ?? 0),
  }));
  hero.send(TianmoModel, 2, { taskInfo, reward: [...claimed] });
}
on(TianmoModel, 1, tellTasks);

function chainOf(victim: Monster): number {
  // Leaders are told by the first number of each entry in the setting. They have to be looked up
  // before the test for Boss, or a leader that is a Boss would count as a captain.
  const leaders = fields(setting(LEADER), '|').map((entry) => numbers(entry)[0]);
  if (leaders.includes(victim.monsterId)) return Chain.leader;
  return victim instanceof Boss ? Chain.captains : Chain.demons;
}

/** As with other tasks, it counts for all who have fought for it. */
for (const what of ['killed', 'helped'] as const)
  when(what, (hero, victim) => {
    if (!isInvaded(hero.place)) return;
    const { done } = deeds(hero);
    const chain = chainOf(victim);
    done.set(chain, (done.get(chain) ?? 0) + 1);
    tellTasks(hero);
  });
when('arrived', (hero) => {
  if (isInvaded(hero.place)) tellTasks(hero);
});

on(TianmoModel, 3, (hero, { taskId }) => {
  const row = content.tables.tianmoTask[taskId];
  if (!row || !waits(deeds(hero), row)) return;
  // Marked before the award is given, so a repeated request fails in `waits`.
  deeds(hero).claimed.add(taskId);
  for (const { itemId, count } of itemCounts(row.award)) hero.gain(itemId, count);
  tellTasks(hero);
});

// ---- how hurt the demons are, and when those that fell did

function tellHealth(place: Place | undefined): void {
  if (!place || !isInvaded(place)) return;
  const { world } = place;
  const demons = place.lairs.filter(({ isBoss }) => isBoss);
  // Health is a percentage rounded up: 1 of 1000 points shows as 1, not as 0. A boss without a
  // monster shows 0, and its time of death stays 0 as long as it lives.
  const state = {
    mapCfgId: place.id,
    hpList: demons.map(({ monsterId, monster }) => ({
      key: monsterId,
      value: monster ? Math.ceil((monster.hp * 100) / monster.maxHp) : 0,
    })),
    monsterList: demons.map(({ monsterId, lives }) => `${monsterId}#${Number(lives)}`),
    monsterTimeList: demons.map(
      ({ monsterId, lives, diedAt }) => `${monsterId}#${lives ? 0 : world.timeAt(diedAt)}`,
    ),
  };
  for (const hero of place.heroes()) hero.send(TianmoModel, 4, state);
}
/** Where bodies are refined, panels count by the same message. */
const BODY_TRIAL = 83;
export function tellTrial({ place }: Hero): void {
  if (!(place instanceof Instance) || place.rules.duplicateType !== BODY_TRIAL) return;
  const monsterList = place.counts().map(({ key, value }) => `${key}#${value}`);
  const counts = { mapCfgId: place.id, hpList: [], monsterList, monsterTimeList: [] };
  for (const hero of place.heroes()) hero.send(TianmoModel, 4, counts);
}
when('arrived', tellTrial);
when('killed', tellTrial);

when('arrived', ({ place }) => tellHealth(place));
when('killed', ({ place }) => tellHealth(place));
when('returned', ({ place }) => tellHealth(place));

/** Everybody there sees how a fight goes, once a second. */
const fought = ofEach((_place: Place) => ({ isDue: false }));
const NEWS = 1000;
when('struck', ({ place, world }, { isBoss }) => {
  if (!isBoss || !place || !isInvaded(place) || fought(place).isDue) return;
  // The first blow starts the wait and later ones join it: blows at 0, 300 and 900 ms lead to one
  // message at 1000 ms, with the health of that moment.
  fought(place).isDue = true;
  world.clock.after(NEWS, () => {
    fought(place).isDue = false;
    tellHealth(place);
  });
});
