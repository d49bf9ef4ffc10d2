/*
 * Trades vouchers for red packets within a daily allowance. Each requested row is checked against
 * the day's total and its own limit, paid for, counted and rewarded before the next. One record
 * per day holds the counts that the limits and the message to the player both read.
 */
import { itemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { state } from '../activities/shapes';
import { paid } from '../orders';
import { cards } from './privileges';

/** The red packets that a hero has had for vouchers today, by row, and how many vouchers went. */
const packets = ofDay(() => ({ byRow: new Map<number, number>(), vouchers: 0 }), {
  tell(hero) {
    // This is the module's `tell` below, not the method calling itself.
    tell(hero);
  },
});
const used = (hero: Hero): number => [...packets(hero).byRow.values()].reduce((sum, count) => sum + count, 0);

/** What a day allows: more for a recharge, and for privilege cards. */
function allowed(hero: Hero): number {
  const first = content.tables.wuxianhongbao[1];
  // Without a threshold, Infinity keeps the bonus out of reach.
  const [yuan = Infinity, bonus = 0] = numbers(first?.addCount);
  const byCards = [...cards(hero).keys()].map((id) => content.tables.mengzhuling[id]?.wuxianhongbao ?? 0);
  // With a threshold of 50, 5000 paid today gives 50 and earns the bonus.
  const base = (first?.recoveryCount ?? 0) + (paid(hero).today / 100 >= yuan ? bonus : 0);
  return byCards.reduce((sum, more) => sum + more, base);
}

const tell = state(InfiniteredpacketModel, 1, 3, (hero) => ({
  recycleCount: used(hero),
  rewardCount: used(hero),
  moneyCount: packets(hero).vouchers,
  singleCountBeanList: [...packets(hero).byRow].map(([key, value]) => ({ key, value })),
}));

on(InfiniteredpacketModel, 2, (hero, { packetIds }) => {
  for (const id of packetIds) {
    const row = content.tables.wuxianhongbao[id];
    const before = packets(hero).byRow.get(id) ?? 0;
    // Read afresh for each id, so repeats in one request count too.
    if (!row || used(hero) >= allowed(hero) || before >= row.singleCount) {
      hero.warn('今日兑换次数已用完');
      break;
    }
    // Payment comes first: if it fails, nothing is counted or given, but earlier packets stand.
    if (!hero.pays(row.cost)) break;
    packets(hero).byRow.set(id, before + 1);
    packets(hero).vouchers += itemCount(row.cost)?.count ?? 0;
    hero.gainAll(row.reward);
  }
  tell(hero);
});
