/*
 * Posts lists of small tasks on several pages and pays for those done. Other modules and the
 * events here supply the counts; isDone compares a count with the aim of the row and checks that
 * the row belongs to the hero's current day. The lists are sent again after events that can move a
 * count. At the turn of a day, rewards earned but not claimed are mailed, and the everyday rows
 * are opened again.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { bossesKilled, bossesToday } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { afterOnline, onlineToday } from '../../world/online';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { paid, yuanToday } from '../orders';
import { openDay } from '../../world/days';
import { dayOfLife } from '../role';
import { isInSight, runs } from './running';
import { activitiesOf, Offers, telling, tellWithGroup } from './shapes';

type Bounty = RowOf<'hefuxuanshang'>;

/** Pieces that a hero has recycled, in all and today. */
const recycled = ofHero((hero) => ({ all: 0, today: past(hero, 10) }));
when('recycled', (hero, pieces) => {
  const { all, today } = recycled(hero);
  Object.assign(recycled(hero), { all: all + pieces, today: today + pieces });
});
// Only the count of the day restarts; `all` goes on, since bounty 11 adds up over the days.
when('dawned', (hero) => void (recycled(hero).today = 0));

const HALF_AN_HOUR = 1800;
/** How much each bounty asks for, of what was done today or, where its text sums up, ever. */
const aims: Readonly<Record<number, readonly [needed: number, count: (hero: Hero) => number]>> = {
  1: [1, bossesToday],
  2: [3, bossesToday],
  3: [10, (hero) => recycled(hero).today],
  4: [50, (hero) => recycled(hero).today],
  5: [1, () => 1],
  6: [HALF_AN_HOUR, onlineToday],
  7: [1, yuanToday],
  8: [1, bossesToday],
  9: [2 * HALF_AN_HOUR, onlineToday],
  10: [5, bossesKilled],
  11: [20, (hero) => recycled(hero).all],
  12: [30, (hero) => paid(hero).yuan],
};
/** Each page has its own list: bounties for every day, for a day since the merge, or for one of the hero's first days. */
interface Posted extends Bounty {
  activityId: number;
}
const EVERY_DAY = 99;
/**
 * The keys are showTypes and also become `pages` below, so a new entry here has its lists sent and
 * mailed too. With `ago` 1 on opening day 4, page 160 takes the rows of day 3 and of EVERY_DAY.
 */
const daysOf: Readonly<Record<number, (hero: Hero, ago: number) => number[]>> = {
  160: ({ world }, ago) => [EVERY_DAY, openDay(world) - ago],
  164: (hero, ago) => [dayOfLife(hero) - ago],
  91164: () => [EVERY_DAY],
};
const postedIn = (activityId: number): Posted[] =>
  Object.values(content.tables.hefuxuanshang).map((row) => ({ ...row, activityId }));

function isDone(hero: Hero, { id, day, activityId }: Posted, ago = 0): boolean {
  // A row without an aim needs Infinity and so can't be done; a page without an entry in daysOf
  // has no days, with the same result.
  const [needed, count] = aims[id] ?? [Infinity, () => 0];
  const days = daysOf[content.tables.activitys[activityId]?.showType ?? 0]?.(hero, ago) ?? [];
  return days.includes(day) && count(hero) >= needed;
}
/**
 * The key holds the activity too, so one row posted in two activities is claimed in each
 * separately.
 */
const bounties = new Offers<Posted>(
  ({ id, activityId }) => `${activityId} ${id}`,
  (row, hero) => ({ reward: row.reward, condition: row.condition, isReached: isDone(hero, row) }),
);

const tell = telling(ActivityModel, 119, (hero, activityId) => ({
  beanList: postedIn(activityId).map((row) => ({
    id: row.id,
    cfgId: row.id,
    status: bounties.state(hero, row),
  })),
}));
const pages = Object.keys(daysOf).map(Number);
for (const page of pages) tellWithGroup(page, tell);
const lists = (): number[] => pages.flatMap(activitiesOf);
function tellLists(hero: Hero): void {
  for (const id of lists()) tell(hero, id);
}
when('killed', (hero, { isBoss }) => {
  if (isBoss) tellLists(hero);
});
when('recycled', tellLists);
afterOnline([HALF_AN_HOUR, 2 * HALF_AN_HOUR], tellLists);
when('paid', tellLists);
/** No bounty waits for another day. */
when('dawning', (hero, passed) => {
  if (hero instanceof Walker) return;
  // `passed` moves both the running check and the day number back to the day that is ending. The
  // recycled count must still be that day's, so this has to happen before 'dawned' sets it to 0.
  const left = lists()
    .filter((id) => runs(hero, id, passed) && isInSight(hero, id))
    .flatMap(postedIn)
    .filter((row) => isDone(hero, row, passed) && bounties.count(hero, row) === 0)
    .filter(({ condition }) => !missing(hero, condition));
  sendLeftovers(hero, '活动', left.map(({ reward }) => reward).join('&'));
});
when('dawned', (hero) => {
  const all = lists().flatMap(postedIn);
  // Rows for a single numbered day keep their claims.
  bounties.forget(
    hero,
    all.filter(({ day }) => day === EVERY_DAY),
  );
  tellLists(hero);
});

on(ActivityModel, 120, (hero, { activityId, id }) => {
  if (!runs(hero, activityId)) return hero.warn('活动已结束');
  const row = postedIn(activityId).find((one) => one.id === id);
  if (bounties.take(hero, row)) tell(hero, activityId);
});
