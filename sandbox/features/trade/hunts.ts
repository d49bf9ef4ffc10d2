import { HuntTarget } from '#config/rows/fortreasures';
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { itemCount, itemCounts } from '#logic/text/items';
import { HuntModel } from '#net/models/HuntModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { count as countFurther, counted as countedToday } from '../../world/counters';
import { missing } from '../../world/conditions';
import { crowdOf } from '../../world/crowd';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import {
  claimed,
  counted,
  countHunts,
  findPrize,
  huntOf,
  huntsIn,
  poolOf,
  prizes,
} from '../activities/hunts';
import { runs } from '../activities/running';
import { rowsOf } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { yuanToday } from '../orders';
import { store } from './huntWarehouse';

type Way = RowOf<'fortreasureCost'>[number];
type Prize = RowOf<'treasuryReward'>[number];

const HUNTS_TODAY = 276;
const KEPT_LINES = 50;

interface Line {
  id: number;
  itemId: number;
  name: string;
}

/** What the whole server has hunted in an activity. Others have begun before anybody came here. */
class Summary {
  hunts = 140;
  readonly special = new Map<number, number>();
  readonly lines: Line[] = [];
}
/** What everybody's hunts together bring, each after so many. */
const commonGoals = (activityId: number) =>
  rowsWith(content.tables.fortreasures, 'activityId', activityId).filter(
    ({ num, request }) => num > 0 && request === HuntTarget.SERVER,
  );

const summaries = ofEach<World, Map<number, Summary>>(() => new Map());

function summaryOf({ world }: Hero, activityId: number): Summary {
  const key = huntOf(activityId);
  const known = summaries(world).get(key);
  if (known) return known;
  const summary = new Summary();
  summaries(world).set(key, summary);
  for (const { id, num } of commonGoals(key)) summary.special.set(id, Math.floor(summary.hunts / num));
  const finds = Object.values(content.tables.treasuryReward[key] ?? {}).flatMap(({ itemId }) =>
    itemCounts(itemId),
  );
  crowdOf(world).forEach(({ name }, id) => {
    if (finds.length > 0) summary.lines.push({ id, itemId: world.pick(finds).itemId, name });
  });
  return summary;
}

const ownLines = ofHero((): Line[] => []);

/** Of a price in tickets those that are missing are bought, where they have a price of their own. */
function paysWay(hero: Hero, { cost, price }: Way): boolean {
  const ticket = itemCount(cost);
  const each = itemCount(price);
  const lacking = ticket ? ticket.count - hero.bag.count(ticket.itemId) : 0;
  if (!ticket || !each || lacking <= 0) return hero.pays(cost);
  if (!hero.pays(`${each.itemId}#${each.count * lacking}`)) return false;
  return hero.bag.take(ticket.itemId, ticket.count - lacking);
}

/** Some hunts are given for what was recharged today: so many are left. */
function grantedTo(hero: Hero, activityId: number): number {
  const { amount = 0, limit = 0 } = content.tables.fortreasureCost[activityId]?.[0] ?? {};
  const granted = amount && Math.min(limit, Math.floor(yuanToday(hero) / amount));
  return granted - countedToday(hero, HUNTS_TODAY, activityId);
}
function usesGranted(hero: Hero, activityId: number, times: number): boolean {
  if (times > grantedTo(hero, activityId)) {
    hero.warn('寻宝次数不足');
    return false;
  }
  countFurther(hero, HUNTS_TODAY, activityId, times);
  return true;
}

on(HuntModel, 11, (hero, { activityId, count }) => {
  const ways = content.tables.fortreasureCost[activityId] ?? [];
  const way = ways.find(({ times }) => times === count);
  const pool = poolOf(hero, activityId);
  if (!way || pool.length === 0) return hero.warn('这里没有宝可寻');
  const isGranted = !!ways[0]?.amount;
  if (isGranted ? !usesGranted(hero, activityId, count) : !paysWay(hero, way)) return;
  const item = itemCounts(findsOf(hero, activityId, count, pool));
  store(hero, item);
  hero.send(HuntModel, 12, { activityId, huntCount: huntsIn(hero, activityId) + count, item });
  countHunts(hero, activityId, count);
  // The digs on a map are rewarded by their number: its button tells of that at once.
  if (content.tables.activitys[activityId]?.showType === MYSTERY) tellCount(hero, activityId);
  // Whoever digs on the same map sees what is gone; he himself asks.
  for (const other of isOnMap(activityId) && hero.place ? hero.place.heroes() : [])
    if (other !== hero) other.send(HuntModel, 31, digsOf(hero, activityId));
});

/** Hunts that were given and not made by midnight are made for the hero. */
when('dawning', (hero, passed) => {
  if (hero instanceof Walker) return;
  for (const activityId of Object.keys(content.tables.fortreasureCost).map(Number)) {
    const left = grantedTo(hero, activityId);
    const { name = '', conditions = '' } = content.tables.activitys[activityId] ?? {};
    if (left <= 0 || !runs(hero, activityId, passed) || missing(hero, conditions)) continue;
    sendLeftovers(hero, name, findsOf(hero, activityId, left, poolOf(hero, activityId)));
    countHunts(hero, activityId, left);
  }
});

const MYSTERY = 15;
const tellCount = (hero: Hero, activityId: number): void =>
  hero.send(HuntModel, 14, { activityId, huntCount: huntsIn(hero, activityId) });

/** What so many hunts in a row bring. */
function findsOf(hero: Hero, activityId: number, times: number, pool: Prize[]): string {
  const before = huntsIn(hero, activityId);
  return Array.from({ length: times }, (_, i) => hunt(hero, activityId, before + i + 1, pool)).join('&');
}

/** One hunt, the hero's so-manieth: an ordinary prize, or the grand one when its number has come. */
function hunt(hero: Hero, activityId: number, number: number, pool: Prize[]): string {
  const summary = summaryOf(hero, activityId);
  summary.hunts++;
  const prize = findPrize(hero.world, pool, number);
  const treasures = rowsWith(content.tables.fortreasures, 'activityId', activityId);
  // What lies in the ground of a map is there once a round.
  const every = isOnMap(activityId) ? roundOf(activityId) : 0;
  const special = treasures.filter(({ num, request }) => {
    if (num <= 0) return false;
    if (request !== HuntTarget.SERVER) return number % num === 0;
    return every ? summary.hunts % every === num % every : summary.hunts % num === 0;
  });
  for (const { id } of special) summary.special.set(id, (summary.special.get(id) ?? 0) + 1);
  const found = [prize?.itemId, ...special.map(({ boxid }) => boxid)].filter(Boolean).join('&');
  for (const { itemId } of itemCounts(found)) {
    const line = { id: summary.hunts, itemId, name: hero.name };
    for (const lines of [summary.lines, ownLines(hero)]) {
      lines.push(line);
      lines.splice(0, lines.length - KEPT_LINES);
    }
  }
  return found;
}

/** Where all hunt towards one prize, their count begins anew once somebody has found that. */
const ON_MAP = 12;
const COMMON_HUNTS = [11, ON_MAP, 14];
const isOnMap = (activityId: number): boolean => content.tables.activitys[activityId]?.showType === ON_MAP;
const roundOf = (activityId: number): number =>
  Math.max(1, ...commonGoals(huntOf(activityId)).map(({ num }) => num));
function huntsInRound(activityId: number, hunts: number): number {
  if (!COMMON_HUNTS.includes(content.tables.activitys[activityId]?.showType ?? 0)) return hunts;
  return hunts % roundOf(activityId);
}

/** So many of a prize are laid out: when all are found, as many again. */
const stockOf = (treasure: number): number =>
  rowsOf(content.tables.xunbaoAct).find(({ fortreasureId }) => fortreasureId === treasure)?.count ?? Infinity;
function specialList(activityId: number, { special, hunts }: Summary) {
  if (isOnMap(activityId)) {
    const digs = huntsInRound(activityId, hunts);
    return commonGoals(activityId).map(({ id, num }) => ({ treasureId: id, count: Number(digs >= num) }));
  }
  return [...special].map(([treasureId, found]) => ({ treasureId, count: found % stockOf(treasureId) }));
}

on(HuntModel, 13, (hero, { activityId }) => {
  if (content.tables.activityLongZhu[activityId]) tellCount(hero, activityId);
  const summary = summaryOf(hero, activityId);
  hero.send(HuntModel, 26, {
    activityId,
    todayCount: summary.hunts,
    summaryCount: huntsInRound(activityId, summary.hunts),
    specialList: specialList(activityId, summary),
  });
});

on(HuntModel, 18, (hero, { activityId }) =>
  hero.send(HuntModel, 27, { recordByPrivate: ownLines(hero), records: summaryOf(hero, activityId).lines }),
);

function digsOf(digger: Hero, activityId: number) {
  const summary = summaryOf(digger, activityId);
  return {
    activityId,
    roleId: digger.lid,
    summaryCount: huntsInRound(activityId, summary.hunts),
    specialList: specialList(activityId, summary),
  };
}
const tellDigs = (hero: Hero, activityId: number): void => hero.send(HuntModel, 31, digsOf(hero, activityId));
on(HuntModel, 35, (hero, { activityId }) => tellDigs(hero, activityId));

/** What lies in the spots of a map, and which were dug. */
on(HuntModel, 30, (hero, { activityId, mapId }) => {
  const spots = Object.values(content.tables.activityxunbaomap[mapId] ?? {}).flatMap(
    ([first]) => first ?? [],
  );
  const activityItemPoolBean = spots.flatMap(({ fortreasureId }) => {
    const prize = itemCount(content.tables.fortreasures[fortreasureId]?.boxid);
    return prize ? { treasureId: fortreasureId, itemId: prize.itemId } : [];
  });
  hero.send(HuntModel, 34, { activityId, activityItemPoolBean });
  tellDigs(hero, activityId);
});

/** Claims the box for a number of hunts. */
on(HuntModel, 9, (hero, { value }) => {
  const activityId = content.tables.countTreasure[value]?.activityId ?? 0;
  const boxes = counted(activityId);
  prizes.take(
    hero,
    boxes.find(({ id }) => id === value),
  );
  hero.send(HuntModel, 10, claimed(hero, boxes));
});
