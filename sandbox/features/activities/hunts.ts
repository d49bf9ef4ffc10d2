/*
 * Runs the treasure hunts and the prizes for having hunted often. A hunt is paid for, draws its
 * prizes from the hero's pool, puts them into the warehouse and raises his count in `hunts`; the
 * page is then told how far off the grand prize is. Fixed rewards, tiers and dragon balls measure
 * their thresholds against those counts through `huntsIn` and share one `Offers`. Two activities
 * start from zero each day, and `earlier` keeps their old hunts for the total.
 */
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import type { World } from '../../world/World';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { store, takeAll } from '../trade/huntWarehouse';
import { activityOf, draw, endless, gives, Offers, rowsOf, state, telling, tellWithGroup } from './shapes';

type Prized = RowOf<'treasuryReward'>[number];

/** Pages whose prizes for numbers of hunts are told unasked; the second counts those of all activities. */
const Page = { DRAGON_BALLS: 13, COUNTED: 252, GLORY: 603 } as const;
/** Veterans have hunted so often, everywhere. */
const BEFORE = 30;

const hunts = ofHero(() => new Map<number, number>());
/** Hunts of earlier days, where every day counts anew. */
const earlier = ofHero(() => ({ count: 0 }));
/** Hunts in all activities together. */
export const allHunts = (hero: Hero): number =>
  [...hunts(hero).values()].reduce(
    (sum, count) => sum + count - past(hero, BEFORE),
    past(hero, BEFORE) + earlier(hero).count,
  );

/** Pages about a hunt name it in their link. */
export function huntOf(activityId: number): number {
  // The first number in the link is taken if it is the id of an activity; otherwise the activity
  // stands for itself.
  const hunt = numberAt(content.tables.activitys[activityId]?.link, 0);
  return content.tables.activitys[hunt] ? hunt : activityId;
}

/**
 * An activity without an entry yet starts from the hero's past, whereas a stored 0 really means 0.
 * Pages of the counted kind show the sum over all activities instead.
 */
export const huntsIn = (hero: Hero, activityId: number): number =>
  content.tables.activitys[activityId]?.showType === Page.COUNTED
    ? allHunts(hero)
    : (hunts(hero).get(huntOf(activityId)) ?? past(hero, BEFORE));

const tellHunts = state(HuntModel, 33, 32, (hero, activityId) => ({
  specialPersonList: ['HUNT_TOTAL_RATE_NUM', 'HUNT_COUNT'].map((treasure) => ({
    treasure,
    count: huntsIn(hero, activityId),
  })),
}));

/** Somebody has hunted in an activity. */
export function countHunts(hero: Hero, activityId: number, times: number): void {
  // The entry is written from `huntsIn`, so the first hunt already carries the past with it: with
  // a past of 30, one hunt stores 31.
  hunts(hero).set(activityId, huntsIn(hero, activityId) + times);
  tellHunts(hero, activityId);
}

const typeOf = (activityId: number): number => content.tables.activitys[activityId]?.activityType ?? 0;

/** What a hero can find in an activity. */
export const poolOf = (hero: Hero, activityId: number): Prized[] =>
  Object.values(content.tables.treasuryReward[activityId] ?? {}).filter(
    ({ conditions }) => !missing(hero, conditions),
  );

/**
 * The grand prize has no weight, only a number of hunts to wait for.
 */
const isGrand = ({ num, wight }: Prized): boolean => num > 0 && !wight;

/** What a hunt finds, the hero's so-manieth: an ordinary prize, or after `num` others the grand one. */
export function findPrize(world: World, pool: readonly Prized[], number: number): Prized | undefined {
  // With a `num` of 9 the grand prize comes at hunts 10, 20 and 30. This goes by the running
  // number, so callers must pass the count including the hunt being made.
  const grand = pool.find((row) => isGrand(row) && number % (row.num + 1) === 0);
  const others = pool.filter((row) => !isGrand(row));
  // Ordinary rows without a weight are drawn as if they had 1.
  return grand ?? draw(world, others, ({ wight }) => wight || 1);
}

/** How often a hero has hunted since the last grand prize. */
function luck(
  hero: Hero,
  activityId: number,
): { groupCounts: { group: number; count: number }[]; waBaoCount: number } {
  const count = huntsIn(hero, activityId);
  const most = poolOf(hero, activityId).find(isGrand)?.num ?? Infinity;
  // This mirrors the rule in `findPrize`: with a `num` of 9, 13 hunts leave 3 and 10 leave 0.
  // Without a grand prize the divisor is Infinity, and the count stays whole.
  return { groupCounts: [{ group: 1, count: count % (most + 1) }], waBaoCount: count };
}
when('entered', (hero) => hero.send(ActivityModel, 141, luck(hero, activityOf(Page.GLORY))));

/** What a hero has found on the wheels, by activity, the last first. */
const finds = ofHero(() => new Map<number, ItemCount[]>());
state(ActivityModel, 272, 273, (hero, activityId) => ({ logs: finds(hero).get(activityId) ?? [] }));

on(ActivityModel, 138, (hero, { activityId, choice }) => {
  const ways = Object.entries(content.tables.treasuryCost[typeOf(activityId)] ?? {});
  // The keys of the cost table are the numbers of hunts, and the player's choice is matched
  // against the ids of the rows.
  const [times = 0, way] = ways.find(([, { id }]) => id === choice) ?? [];
  const pool = poolOf(hero, activityId);
  // Both checks come before the payment, so an unknown choice or an empty pool costs nothing.
  if (!way || pool.length === 0) return hero.warn('这里没有宝可寻');
  if (!hero.pays(way.cost)) return;
  // Read before `countHunts` raises it. After 8 hunts, a purchase of 10 makes numbers 9 to 18, and
  // a grand prize due at 10 falls to the second of them.
  const before = huntsIn(hero, activityId);
  const won = Array.from(
    { length: Number(times) },
    (_, i) => findPrize(hero.world, pool, before + i + 1) ?? pool[0]!,
  );
  const items = won.flatMap(({ itemId }) => itemCounts(itemId));
  store(hero, items);
  if (typeOf(activityId) === BARGAINS) bargains(hero).areUnseen = true;
  // Reversed and put in front, so the newest find heads the list.
  finds(hero).set(activityId, [...items.toReversed(), ...(finds(hero).get(activityId) ?? [])]);
  // The count must rise before `luck` is sent below, or the page would show the standing from
  // before this hunt.
  countHunts(hero, activityId, won.length);
  hero.send(ActivityModel, 142, { ...luck(hero, activityId), rewardId: won.map(({ id }) => id) });
});
/** Bargains go into the bag once the player has seen them, or when he comes back. */
const BARGAINS = 36006;
const bargains = ofHero(() => ({ areUnseen: false }));
// The player has seen his bargains, so the next entry finds nothing to move into the bag.
on(ActivityModel, 139, (hero) => void (bargains(hero).areUnseen = false));
when('entered', (hero) => {
  if (bargains(hero).areUnseen) takeAll(hero);
  bargains(hero).areUnseen = false;
});

const bonuses = endless(
  () => rowsOf(content.tables.treasuryBonus),
  ({ id, actType }) => `${actType} ${id}`,
  ({ costId, rewardId }) => ({ price: costId, reward: rewardId }),
);
gives(
  ActivityModel,
  136,
  bonuses,
  ({ id, activityType }) =>
    rowsOf(content.tables.treasuryBonus).find((row) => row.id === id && row.actType === activityType),
  () => {},
);

// ---- prizes for numbers of hunts

interface Prize {
  key: string;
  activityId: number;
  id: number;
  count: number;
  reward: string;
}
export const prizes = new Offers<Prize>(
  ({ key }) => key,
  ({ activityId, count, reward }, hero) => ({ reward, isReached: huntsIn(hero, activityId) >= count }),
  ({ count }) => count * 2 <= BEFORE,
);
export const claimed = (hero: Hero, all: Prize[]): number[] => prizes.had(hero, all).map(({ id }) => id);

export const counted = (activityId: number): Prize[] =>
  rowsWith(content.tables.countTreasure, 'activityId', activityId).map((row) => ({
    ...row,
    key: `counted ${row.id}`,
  }));
const tellCounted = state(ActivityModel, 211, 210, (hero, activityId) => ({
  rewardList: claimed(hero, counted(activityId)),
}));
gives(
  ActivityModel,
  209,
  prizes,
  ({ activityId, configId }) => counted(activityId).find(({ id }) => id === configId),
  (hero, { activityId }) => tellCounted(hero, activityId),
);

/** The tiers of a draw stand under its id, or under its type. */
const tierRows = (activityId: number) =>
  content.tables.treasuryCountCfg[activityId] ?? content.tables.treasuryCountCfg[typeOf(activityId)] ?? [];
const tiers = (activityId: number): Prize[] =>
  tierRows(activityId).map(({ id, times, showTimes, items }) => ({
    key: `tier ${activityId} ${id}`,
    activityId,
    id,
    count: showTimes || times,
    reward: items,
  }));
/** When all of a group are claimed the next one comes. */
function groupNow(hero: Hero, activityId: number): number {
  const rows = tierRows(activityId);
  const had = claimed(hero, tiers(activityId));
  return (rows.find(({ id }) => !had.includes(id)) ?? rows.at(-1))?.group ?? 0;
}
const tellTiers = state(ActivityModel, 204, 203, (hero, activityId) => ({
  group: groupNow(hero, activityId),
  times: huntsIn(hero, activityId),
  reward: claimed(hero, tiers(activityId)),
}));
tellWithGroup(Page.COUNTED, tellTiers);
gives(
  ActivityModel,
  202,
  prizes,
  ({ activityId, configId }) => tiers(activityId).find(({ id }) => id === configId),
  (hero, { activityId }) => tellTiers(hero, activityId),
);

/** Of these hunts every day counts anew. */
const DAILY = [280021, 280022];
when('dawning', (hero) => {
  if (hero instanceof Walker) return;
  for (const id of DAILY) {
    const rows = counted(id);
    sendLeftovers(hero, '每日寻宝', prizes.collect(hero, rows));
    prizes.forget(hero, rows);
    earlier(hero).count += huntsIn(hero, id);
    hunts(hero).set(id, 0);
  }
});
when('dawned', (hero) => {
  for (const id of DAILY) {
    tellHunts(hero, id);
    tellCounted(hero, id);
  }
});

const balls = (activityId: number): Prize[] =>
  (content.tables.activityLongZhu[activityId] ?? []).map(({ num, itemid }) => ({
    key: `${activityId}#${num}`,
    activityId,
    id: num,
    count: num,
    reward: itemid,
  }));
const tellBalls = telling(ActivityModel, 166, (hero) => {
  const all = Object.keys(content.tables.activityLongZhu).flatMap((id) => balls(Number(id)));
  return prizes.had(hero, all).map(({ key }) => key);
});
tellWithGroup(Page.DRAGON_BALLS, tellBalls);
gives(
  ActivityModel,
  165,
  prizes,
  ({ configId, count }) => balls(configId).find(({ id }) => id === count),
  (hero) => tellBalls(hero),
);
