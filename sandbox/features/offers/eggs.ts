/*
 * Gives a hero hammers for what he pays in a round and lets him smash eggs with them. Hammers
 * aren't stored: they are the paid amounts he has reached less the eggs already smashed, so
 * recording a prize is also what uses one up. A smash by request puts the prize in his bag, while
 * hammers left at the end of a round are used for him and the prizes mailed.
 */
import { entries, numbers } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { draw, state } from '../activities/shapes';
import { ofRound } from '../activities/times';
import { sendLeftovers } from '../mail';
import { sumsOf } from '../orders';
import { daysOfWeek } from '../role';

const activities = (): number[] => Object.keys(content.tables.zajindan).map(Number);

/** What the eggs held that a hero has smashed, by activity and place. Each round has other ones. */
const smashed = ofRound(() => ({ eggs: new Map<number, Map<number, string>>() }), {
  // The days are those of the round that ends. Without them paidInRound would go by daysOfWeek,
  // which tells of the present.
  end(hero, days) {
    for (const id of activities()) {
      const prizes: string[] = [];
      // Each smash fills a place and so lowers the hammers: two unused ones bring two prizes.
      while (hammers(hero, id, days) > 0) prizes.push(smash(hero, id));
      sendLeftovers(hero, content.tables.activitys[id]?.name ?? '', prizes.join('&'));
    }
  },
  tell: (hero) => {
    for (const id of activities()) tell(hero, id);
  },
});
/**
 * The map is stored as soon as it is asked for, so what smash writes into it is kept.
 */
function smashedIn(hero: Hero, activityId: number): Map<number, string> {
  const { eggs } = smashed(hero);
  const known = eggs.get(activityId) ?? new Map<number, string>();
  eggs.set(activityId, known);
  return known;
}

/** What he has paid in a round of which so many days are over. */
const paidInRound = (hero: Hero, days = daysOfWeek(hero)): number =>
  Math.floor(sumsOf(hero, days).reduce((sum, cents) => sum + cents, 0) / 100);

/** Each amount that an activity names earns a hammer. */
const hammers = (hero: Hero, activityId: number, days?: number): number =>
  numbers(content.tables.activitys[activityId]?.param).filter((yuan) => yuan <= paidInRound(hero, days))
    .length - smashedIn(hero, activityId).size;

/** What an egg holds: each thing is found once. */
function smash(hero: Hero, activityId: number, index = -1): string {
  const known = smashedIn(hero, activityId);
  const found = [...known.values()];
  const all = entries(content.tables.zajindan[activityId]?.[0]?.rewardShow);
  const prize =
    draw(
      hero.world,
      all.filter((one) => !found.includes(one)),
    ) ?? '';
  // Without an index the first unbroken place is taken: with 0 and 2 broken, that is 1.
  const free = all.findIndex((_, place) => !known.has(place));
  known.set(index < 0 ? free : index, prize);
  return prize;
}

const tell = state(ActivityModel, 245, 247, (hero, activityId) => ({
  rechargeCount: paidInRound(hero),
  count: hammers(hero, activityId),
  zaJinDanRewardBean: [...smashedIn(hero, activityId)].map(([index, prize]) => ({
    index,
    reward: itemCounts(prize).map(({ itemId, count }) => ({ itemId, itemCount: count })),
  })),
}));

when('paid', (hero) => {
  for (const id of activities()) tell(hero, id);
});

on(ActivityModel, 246, (hero, { activityId, index }) => {
  const eggs = content.tables.zajindan[activityId] ?? [];
  const known = smashedIn(hero, activityId);
  // A broken egg is refused here because smash would overwrite its prize without asking.
  if (index >= eggs.length || known.has(index)) return hero.warn('这个蛋已经碎了');
  // If an activity names 30, 100 and 300 and he has paid 120, two amounts are reached; with one
  // egg smashed, one hammer is left.
  if (hammers(hero, activityId) <= 0) return hero.warn('金锤不足！');
  hero.gainAll(smash(hero, activityId, index));
  tell(hero, activityId);
});
