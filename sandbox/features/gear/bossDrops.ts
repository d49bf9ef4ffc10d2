import { dropLimitOf } from '#logic/maps/dropLimits';
import { inOrder } from '#logic/rows';
import { entries, lists, numbers } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { isRunning } from '../../world/calendar';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { boxOf, holdsBack, leavesMore, type Loot } from '../../world/loot';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';
import { paidTries } from '../../world/paidTries';
import { kindsAt } from '../bossLists';
import { storySends } from '../tasks';

/** Prices that differ from purchase to purchase stand in a list. */
const PRICE_EACH = 2;

/** Events of some hours at which people meet for bosses: whose share of the day is used up may take so many more there. */
const feasts = [
  { event: 12, limitId: 1, bosses: 1 },
  // The flag and the guardian of the city, on both of its grounds.
  { event: 9, limitId: 13, bosses: 2 },
  { event: 9, limitId: 14, bosses: 2 },
] as const;

const noneYet = () => ({
  taken: new Map<number, number>(),
  bought: new Map<number, number>(),
  /** As a guest of events. */
  feasted: new Map<number, number>(),
});
/** What a hero has taken and bought today, by row of `droplimit`. */
const today = ofDay(noneYet, {
  end(hero, { bought }) {
    for (const { id } of Object.values(content.tables.droplimit))
      paid.endDay(hero, { bought: bought.get(id) ?? 0, left: leftOf(hero, id) }, id);
  },
  tell: (hero) => tell(hero),
});
const paid = paidTries();

const tell = (hero: Hero): void =>
  hero.send(
    RoleModel,
    70,
    Object.values(content.tables.droplimit).map(({ id }) => ({
      configId: id,
      // Those that he paid for on earlier days are there besides what this one allows.
      // So are those that an event adds.
      count: (today(hero).taken.get(id) ?? 0) - paid.of(hero, id) - leftAsGuest(hero, id),
      buyCount: today(hero).bought.get(id) ?? 0,
    })),
  );
on(RoleModel, 69, tell);

export function takeDrop(hero: Hero, limitId: number): void {
  const { taken, feasted } = today(hero);
  const counts = leftOfDay(hero, limitId) > 0 ? taken : feasted;
  counts.set(limitId, (counts.get(limitId) ?? 0) + 1);
  tell(hero);
}

/** What an event that goes on adds for him. */
function leftAsGuest(hero: Hero, limitId: number): number {
  const feast = feasts.find((one) => one.limitId === limitId);
  if (!feast || !isRunning(hero.world, feast.event)) return 0;
  return Math.max(0, feast.bosses - (today(hero).feasted.get(limitId) ?? 0));
}
for (const change of ['began', 'over'] as const) {
  when(change, (world, eventId) => {
    if (feasts.some(({ event }) => event === eventId)) for (const hero of world.heroes) tell(hero);
  });
}

const tokens = new WeakSet<Monster>();
/** Somebody has paid for this one to come: what he leaves is nobody's share of the day. */
export const isPaidFor = (boss: Monster): void => void tokens.add(boss);

/**
 * The row that limits what a boss leaves to a hero; 0 for none. Whoever was called to another map counts as he does at home. What
 * instances give is limited by their entries.
 */
function limitOf(monster: Monster): number {
  const { place, monsterId } = monster;
  // Where all bosses count, the beasts around them don't.
  if (!monster.isBoss || tokens.has(monster)) return 0;
  // Fights that a recharge opens are nobody's daily share.
  const comesOnce = place instanceof Instance && !place.lairs.some((lair) => lair.monster === monster);
  if (comesOnce && !place.rules.limitTimes) return 0;
  const limit = dropLimitOf(content.tables, place?.id ?? 0, monsterId);
  if (limit || place instanceof Instance) return limit;
  const kinds = inOrder(content.tables.bossTiaoZhan);
  return kinds.find(({ dropid, showid }) => dropid && lists(showid, monsterId))?.dropid ?? 0;
}

/** Who may take more of a type of limits, where that is a privilege. */
const privileged = new Map<number, (hero: Hero) => boolean>();
export const addsDropsFor = (limitType: number, isPrivileged: (hero: Hero) => boolean): void =>
  void privileged.set(limitType, isPrivileged);

/** Conditions that a hero meets add to what he may take. */
function leftOfDay(hero: Hero, limitId: number): number {
  const { type = 0, freeCount = 0, conditionCount = '' } = content.tables.droplimit[limitId] ?? {};
  const hasMore = privileged.get(type)?.(hero) ?? true;
  const added = entries(hasMore ? conditionCount : '', '|').map((entry) => {
    const [condition = 0, count = 0] = numbers(entry);
    return missing(hero, String(condition)) ? 0 : count;
  });
  const held = (today(hero).bought.get(limitId) ?? 0) + paid.of(hero, limitId);
  const all = added.reduce((sum, count) => sum + count, freeCount + held);
  return Math.max(0, all - (today(hero).taken.get(limitId) ?? 0));
}
const leftOf = (hero: Hero, limitId: number): number => leftOfDay(hero, limitId) + leftAsGuest(hero, limitId);
export const isUsedUp = (hero: Hero, limitId: number): boolean => leftOf(hero, limitId) === 0;

/** A boss to whom the story sends leaves his things besides those of the day, once for each task. */
const told = ofHero(() => new Set<number>());
const newToStory = (hero: Hero, { monsterId }: Monster): number[] =>
  storySends(hero, monsterId).filter((taskId) => !told(hero).has(taskId));

holdsBack((hero, monster) => {
  const limitId = limitOf(monster);
  return limitId > 0 && isUsedUp(hero, limitId) && newToStory(hero, monster).length === 0;
});
when('killed', (hero, monster) => {
  const limitId = limitOf(monster);
  const tasks = newToStory(hero, monster);
  for (const taskId of tasks) told(hero).add(taskId);
  if (limitId === 0 || tasks.length > 0 || isUsedUp(hero, limitId)) return;
  takeDrop(hero, limitId);
  hero.inform(`今日剩余奖励次数：${leftOf(hero, limitId)}`);
});

on(RoleModel, 71, (hero, { dropCfgId }) => {
  const row = content.tables.droplimit[dropCfgId];
  const before = today(hero).bought.get(dropCfgId) ?? 0;
  if (!row || before >= row.buyCount) return hero.warn('今日购买次数已达上限');
  const next = `${before + 1}#`;
  const each = entries(row.buyCost).find((price) => price.startsWith(next));
  if (!hero.pays(row.costType === PRICE_EACH ? (each?.slice(next.length) ?? '') : row.buyCost)) return;
  today(hero).bought.set(dropCfgId, before + 1);
  tell(hero);
});

/**
 * Besides what is its own, a boss leaves one of the things that the list shows which counts its drops, and one of another
 * list: each list keeps what it promises.
 */
leavesMore(({ world }, boss) => {
  const kinds = boss.isBoss ? kindsAt(boss.place?.id ?? 0, boss.monsterId) : [];
  const counted = kinds.find(({ dropid }) => dropid);
  const others = kinds.filter((kind) => kind !== counted);
  const own = boxOf(boss).map(([itemId]) => itemId);
  const shown = [counted, others.length > 0 ? world.pick(others) : undefined];
  return shown.flatMap((kind): Loot => {
    const things = numbers(kind?.showReward).filter((itemId) => !own.includes(itemId));
    return things.length > 0 ? [[world.pick(things), 1]] : [];
  });
});
