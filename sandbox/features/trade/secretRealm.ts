/*
 * Lets heroes fly about an instance at random in search of treasures. Flights, bundles bought and
 * treasures found are counted for each hero and day, and the handlers change these counts and
 * report them back. A flight is paid for first, then counted, then moves the hero, and only then
 * may bring finds and the rewards for the day's total.
 */
import { RealmRule } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { entries, numberAt, numbers, toNumber } from '#logic/text/joined';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { enterInstance } from '../instances/entries';

/** The kinds of instances in which treasures are looked for, and how many lie there: enough for all flights of a day. */
const REALMS = [69, 71];
const TREASURES = 100;
/** A flight ends beside a treasure this often, and beside one of the great ones, which lie there once a day. */
const LUCK = 0.6;
const GREAT = 0.1;

const flights = ofDay(() => ({ count: 0, buyCount: 0, found: 0, great: new Set<number>() }), {
  tell: (hero) => tell(hero),
});

const realmOf = ({ place }: Hero): Instance | undefined =>
  place instanceof Instance && REALMS.includes(place.rules.duplicateType) ? place : undefined;

function tell(hero: Hero): void {
  const { count, buyCount, found, great } = flights(hero);
  hero.send(IcetreasureModel, 4, { count, buyCount });
  const beanList = inOrder(content.tables.binggongbaozang).map(({ id, reward }) => {
    const { itemId = 0 } = itemCount(reward) ?? {};
    // A great treasure counts 1 until it is found, then 0 for the rest of the day.
    return { cfgId: id, itemId, count: Number(!great.has(id)), cfgCount: 1 };
  });
  hero.send(IcetreasureModel, 5, { count: TREASURES - found, beanList });
}
on(IcetreasureModel, 1, (hero) => {
  const { count, buyCount } = flights(hero);
  hero.send(IcetreasureModel, 3, { count, buyCount, state: Number(!!realmOf(hero)) });
});
when('arrived', (hero) => {
  if (realmOf(hero)) tell(hero);
});

on(IcetreasureModel, 2, (hero, { param }) => {
  const row = content.tables.duplicate[param];
  if (row && REALMS.includes(row.duplicateType)) enterInstance(hero, param);
});

/** Flies somewhere, several times: free flights first, then tickets. */
on(IcetreasureModel, 6, (hero, { draws }) => {
  const realm = realmOf(hero);
  const flown = flights(hero);
  if (!realm || !numbers(setting(RealmRule.AT_ONCE)).includes(draws)) return;
  if (flown.count + draws > toNumber(setting(RealmRule.DAILY))) return hero.warn('今日随机飞次数已用完');
  // With 3 free flights a day and 2 flown, a draw of 5 has 1 free and takes 4 tickets.
  const free = Math.max(0, toNumber(setting(RealmRule.FREE)) - flown.count);
  const ticket = numberAt(setting(RealmRule.TICKET), 0);
  if (!hero.bag.take(ticket, Math.max(0, draws - free))) return hero.warn('道具不足');
  flown.count += draws;
  const { columns, rows } = realm.grid;
  // Several flights move the hero only once; on a grid of 100 by 60 the point is asked for with
  // 50, 30 and 30.
  hero.jump(...realm.somewhere(columns >> 1, rows >> 1, Math.min(columns, rows) >> 1));
  for (let i = 0; i < draws && flown.found < TREASURES; i++) if (hero.world.chance(LUCK)) find(hero, realm);
  // Only goals crossed by this draw pay, so none pays twice a day: going from 8 to 13 flights
  // passes a goal of 10, but not one of 8.
  for (const { num, reward } of Object.values(content.tables.binggongbaozangGoal))
    if (num <= flown.count && num > flown.count - draws) hero.gainAll(reward);
  tell(hero);
});

function find(hero: Hero, { rules }: Instance): void {
  const { world } = hero;
  const flown = flights(hero);
  flown.found++;
  const left = inOrder(content.tables.binggongbaozang).filter(({ id }) => !flown.great.has(id));
  // Together with LUCK this makes about 6 great finds in 100 flights, while any are left.
  if (left.length > 0 && world.chance(GREAT)) {
    const { id, reward } = world.pick(left);
    flown.great.add(id);
    return hero.gainAll(reward);
  }
  const prizes = entries(content.tables.box[toNumber(rules.showRewards)]?.items, '#');
  // An entry reads id-count, with a count of 1 if none is given; an empty box yields id 0 and so
  // no item, though the find still counts.
  const [itemId = 0, count = 1] = numbers(prizes.length > 0 ? world.pick(prizes) : '', '-');
  if (itemId) hero.gain(itemId, count);
}

/** Buys bundles of tickets: all or none. */
on(IcetreasureModel, 7, (hero, { lots }) => {
  const bought = flights(hero);
  // Each further bundle has its own price row: after 2 bought, 3 more take rows 3, 4 and 5.
  const prices = Array.from(
    { length: lots },
    (_, lot) => content.tables.cxh[bought.buyCount + lot + 1]?.cost,
  );
  // One absent price row refuses the whole purchase before anything is paid.
  if (bought.buyCount + lots > toNumber(setting(RealmRule.BUNDLES)) || prices.includes(undefined))
    return hero.warn('今日购买次数已用完');
  if (!hero.pays(prices.join('&'))) return;
  bought.buyCount += lots;
  hero.gain(numberAt(setting(RealmRule.TICKET), 0), toNumber(setting(RealmRule.BUNDLE)) * lots);
  const { count, buyCount } = bought;
  hero.send(IcetreasureModel, 4, { count, buyCount });
});
