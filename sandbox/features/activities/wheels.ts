import { Drawn } from '#data/bag/drawn';
import type { RowOf } from '#config/tables';
import { type ItemCount, itemCount, itemCounts } from '#logic/text/items';
import { inOrder } from '#logic/rows';
import { entries, numberAt, numbers, toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { DAY, WEEK } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { daysPaid, paid, sumsOf } from '../orders';
import { beginsWeek, daysOfWeek } from '../role';
import { huntsIn } from './hunts';
import { draw, telling, tellWithGroup } from './shapes';
import { inRounds } from './times';

type Activity = RowOf<'activitys'>;

/** Most wheels turn for recharges; some also take money, or turn for points. */
const Page = {
  RECHARGE: 100004,
  TALISMANS: 100005,
  HOLIDAY: 21009,
  MONEY: 100050,
  DIGS: 100051,
  TASKS: 100009,
} as const;
/** The hunt whose digs bring points. */
const DIGS = 21012;
/** Points of all digs that veterans have made. */
const DUG = 350;
/** What a draw takes where the activity doesn't say. */
const POINTS = 100;
const CENTS = 1000;
const TALISMANS_A_YUAN = 10;
const BOUND_TALISMAN = 6;
const NOT_DRAWN = -1;

interface Wheel {
  /** The places of the prizes that are won, and all that they gave. */
  won: number[];
  rewards: ItemCount[];
  draws: number;
  spent: number;
}
const wheels = ofHero(() => new Map<number, Wheel>());
function wheelOf(hero: Hero, activityId: number): Wheel {
  const wheel = wheels(hero).get(activityId) ?? { won: [], rewards: [], draws: 0, spent: 0 };
  wheels(hero).set(activityId, wheel);
  return wheel;
}

/** Most wheels begin anew every week. Draws that were earned and not made come by mail, unless they take a stake. */
when('dawning', (hero, passed) => {
  if (!beginsWeek(hero, passed)) return;
  const pages: readonly number[] = Object.values(Page);
  const rows = inOrder(content.tables.activitys).filter(({ showType }) => pages.includes(showType));
  for (const row of rows.filter(({ id, showType }) => showType === Page.TASKS || inRounds(id))) {
    const left = () => purse(hero, row, daysOfWeek(hero, passed));
    const canTurn = () => stakesOf(row).length === 0 && drawsLeft(hero, row) > 0;
    const rewards: string[] = [];
    for (let { points, cost } = left(); points >= cost && canTurn(); { points, cost } = left()) {
      rewards.push(turn(hero, row, cost).reward);
    }
    if (!(hero instanceof Walker)) sendLeftovers(hero, row.name, rewards.join('&'));
    wheels(hero).delete(row.id);
  }
});
/** The server second at which the round is over. */
const endOfRound = (hero: Hero): number => hero.world.midnight / 1000 + (WEEK - daysOfWeek(hero)) * DAY;

/** The wheel of the towers is filled again every day. It tells recharges in points, of which a draw takes a hundred. */
const TOWER_WHEEL = 100004;
when('dawned', (hero) => {
  Object.assign(wheelOf(hero, TOWER_WHEEL), { won: [], rewards: [] });
  tellWheel(NOT_DRAWN)(hero, TOWER_WHEEL);
});

/** What recharges of a day have given: the cents that it takes, the points, and on how many days, joined by "#". */
const tasksOf = (hero: Hero, { remarks }: Activity, days = daysOfWeek(hero)) =>
  entries(remarks).map((entry, index) => {
    const [cents = 0, points = 0, most = 0] = numbers(entry);
    const count = Math.min(most, daysPaid(hero, cents, days));
    return { index, points, count, isToday: paid(hero).today >= cents };
  });

/** What a hero has paid in his week, of which so many days are over. */
const yuanOf = (hero: Hero, days = daysOfWeek(hero)): number =>
  Math.floor(sumsOf(hero, days).reduce((sum, cents) => sum + cents, 0) / 100);

/** What a hero has to spend on a wheel, and what a draw takes. `days` of his week are over. */
function purse(hero: Hero, row: Activity, days?: number): { points: number; cost: number } {
  const { spent, won } = wheelOf(hero, row.id);
  if (row.showType === Page.DIGS)
    return {
      points: past(hero, DUG) + huntsIn(hero, DIGS) - spent,
      cost: numberAt(row.param, 1, '&') || POINTS,
    };
  if (row.showType !== Page.TASKS) {
    const unit = row.showType === Page.TALISMANS ? TALISMANS_A_YUAN : 100;
    const yuan = inRounds(row.id) ? yuanOf(hero, days) : paid(hero).yuan;
    return { points: yuan * unit - spent, cost: toNumber(row.param) || CENTS };
  }
  const earned = tasksOf(hero, row, days).reduce((sum, { points, count }) => sum + points * count, 0);
  return { points: earned - spent, cost: numbers(row.param)[won.length] ?? Infinity };
}

/** What the draws of some wheels take, more with every draw. */
const stakesOf = ({ showType, remarks }: Activity): string[] =>
  entries(showType === Page.MONEY ? setting(toNumber(remarks)) : '');
/** The wheel of digs is filled again, as often as the activity says. */
const fillingsOf = ({ showType, param }: Activity): number =>
  showType === Page.DIGS ? numberAt(param, 0, '&') : 1;

/** How many more draws there can be, whatever the hero earns. */
function drawsLeft(hero: Hero, row: Activity): number {
  const { won, draws } = wheelOf(hero, row.id);
  if (row.showType === Page.MONEY) return stakesOf(row).length - draws;
  if (row.showType === Page.DIGS) return prizesOf(row).length * fillingsOf(row) - draws;
  const open = openPrizes(row, won);
  return open.some(({ remake }) => remake) ? Infinity : open.length;
}

const tellWheel = (drawn: number) =>
  telling(ActivityModel, 87, (hero, activityId) => {
    const { won, rewards, draws } = wheelOf(hero, activityId);
    const row = content.tables.activitys[activityId]!;
    const { points, cost } = purse(hero, row);
    const most = drawsLeft(hero, row);
    const earned = Math.floor(points / cost);
    const lack = cost - (points % cost);
    return {
      alreadyExtractIndex: won,
      thisIndex: drawn,
      canDrawCount: Math.min(most, earned),
      // Nobody pays for more draws than there are.
      extraRechargeCount:
        earned >= most ? 0 : activityId === TOWER_WHEEL ? Math.ceil((lack / cost) * POINTS) : lack,
      roundTimes: draws,
      totalRound: 1,
      reward: rewards,
    };
  });
const tellTaskWheel = (drawn: number) =>
  telling(ActivityModel, 213, (hero, activityId) => ({
    alreadyExtractIndex: wheelOf(hero, activityId).won,
    // Counted from 1.
    thisIndex: drawn === NOT_DRAWN ? NOT_DRAWN : drawn + 1,
    scores: tasksOf(hero, content.tables.activitys[activityId]!).map(({ index, count, isToday }) => ({
      index,
      count,
      lastGetTime: Long.fromNumber((hero.world.seconds() - (isToday ? 0 : DAY)) * 1000),
    })),
    round: 1,
    endDay: Long.fromNumber(endOfRound(hero)),
  }));
const tellerOf = (showType: number) => (showType === Page.TASKS ? tellTaskWheel : tellWheel);
for (const page of Object.values(Page)) tellWithGroup(page, tellerOf(page)(NOT_DRAWN));

/** The prizes by their places. */
function prizesOf({ id, showType }: Activity): { item: string; returncost?: number; remake?: number }[] {
  const { fuliwheel, fuliwheelNew } = content.tables;
  return Object.values((showType === Page.TASKS ? fuliwheelNew[id]?.[1] : fuliwheel[id]) ?? {});
}

/** What can still be won: most prizes only once. */
const openPrizes = (row: Activity, won: readonly number[]) =>
  prizesOf(row).filter(({ remake }, place) => remake || !won.includes(place));

/** Turns a wheel once: the place that wins, and what that gives. */
function turn(hero: Hero, row: Activity, cost: number, stake = ''): { place: number; reward: string } {
  const wheel = wheelOf(hero, row.id);
  const prizes = prizesOf(row);
  const prize = draw(hero.world, openPrizes(row, wheel.won), ({ returncost = 0 }) => 1 / (returncost || 1))!;
  const back = ((itemCount(stake)?.count ?? 0) * (prize.returncost ?? 0)) / 100;
  const reward = stake ? `${BOUND_TALISMAN}#${Math.round(back)}` : prize.item;

  const place = prizes.indexOf(prize);
  if (!wheel.won.includes(place)) wheel.won.push(place);
  wheel.rewards.push(...itemCounts(reward));
  wheel.draws++;
  wheel.spent += cost;
  if (wheel.won.length === prizes.length && wheel.draws < prizes.length * fillingsOf(row)) wheel.won = [];
  return { place, reward };
}

on(ActivityModel, 88, (hero, { activityId }) => {
  const row = content.tables.activitys[activityId];
  const prizes = row ? prizesOf(row) : [];
  if (!row || prizes.length === 0) return hero.warn('没有这个转盘');
  const { won, draws } = wheelOf(hero, activityId);
  const { points, cost } = purse(hero, row);
  if (openPrizes(row, won).length === 0) return hero.warn('奖励已抽完');
  if (points < cost) return hero.warn('抽奖次数不足');

  // Some wheels take a stake, more with every draw, and give a multiple of it back: the larger, the rarer.
  const stakes = stakesOf(row);
  const stake = stakes[draws];
  if (stakes.length > 0 && !stake) return hero.warn('抽奖次数不足');
  if (!hero.pays(stake ?? '')) return;
  const { place, reward } = turn(hero, row, cost, stake);
  hero.gainAll(reward);
  hero.bag.action = Drawn.WHEEL;
  tellerOf(row.showType)(place)(hero, activityId);
});
