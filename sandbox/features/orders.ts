import type { RowOf } from '#config/tables';
import { PlatformModel } from '#net/models/PlatformModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { content } from '../content';
import { on } from '../server/messages';
import { count } from '../world/counters';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { past } from '../world/past';
import { gives, Offers, whyNotSold } from './activities/shapes';

/** The counter of what was bought for real money. */
const PURCHASES = 262;
/** The currency that products give. */
const CHARMS = 2;

/** What a hero has paid with real money: yuan in all, cents today and on each day before. */
export const paid = ofHero((hero) => {
  const yuan = past(hero, 30);
  return { yuan, today: yuan * 100, before: hero.world.veterans ? [10_000, 10_000] : ([] as number[]) };
});
when('dawned', (hero, days) => {
  paid(hero).before.push(paid(hero).today, ...Array<number>(days - 1).fill(0));
  paid(hero).today = 0;
  tellPaid(hero);
});
/** The cents of each day: of so many before, or all, and of today. */
export function sumsOf(hero: Hero, days = Infinity): number[] {
  const { before, today } = paid(hero);
  return [...before.slice(Math.max(0, before.length - days)), today];
}
/** On how many of these days he has paid so many cents. */
export const daysPaid = (hero: Hero, cents: number, days?: number): number =>
  sumsOf(hero, days).filter((sum) => sum > 0 && sum >= cents).length;
/** The most days that follow each other on which he has paid so many cents. */
export function daysPaidInRow(hero: Hero, cents: number, days = Infinity): number {
  let run = 0;
  const runs = sumsOf(hero, days).map((sum) => (run = sum > 0 && sum >= cents ? run + 1 : 0));
  return Math.max(...runs);
}
/** What he has paid today, in whole yuan. */
export const yuanToday = (hero: Hero): number => Math.floor(paid(hero).today / 100);
/** How often he has bought each row of `recharge`. */
export const bought = ofHero(() => new Map<number, number>());

/** What needs no recharge is for those who come for it. */
const earnedBy = <Row extends { money: number }>(rows: Record<string, Row>): Row[] =>
  Object.values(rows).filter(({ money }) => money > 0);

const gifts = new Offers<RowOf<'dailypay'>>(
  ({ id }) => id,
  ({ money, reward }, hero) => ({ reward, isReached: paid(hero).today >= money }),
).daily({ of: '每日充值', rows: () => earnedBy(content.tables.dailypay) });
const sumGifts = new Offers<RowOf<'everydaypay'>>(
  ({ id }) => id,
  ({ money, reward }, hero) => ({ reward, isReached: paid(hero).today >= money }),
).daily({ of: '每日累充', rows: () => earnedBy(content.tables.everydaypay) });

export function tellPaid(hero: Hero): void {
  const { yuan, today } = paid(hero);
  const totals = { dayTotalRecharge: today, lifeTotalRecharge: yuan };
  const infos = <Row extends { id: number; sequence?: number }>(
    offers: Offers<Row>,
    rows: Record<string, Row>,
  ) =>
    Object.values(rows).map((row) => ({
      cfgId: row.id,
      sequence: row.sequence ?? row.id,
      state: offers.state(hero, row),
    }));
  const { dailypay, everydaypay } = content.tables;
  hero.send(RechargeModel, 108, { infos: infos(sumGifts, everydaypay), ...totals });
  hero.send(RechargeModel, 106, { infos: infos(gifts, dailypay), ...totals });
}
on(RechargeModel, 105, tellPaid);
gives(RechargeModel, 5, gifts, ({ giftId }) => content.tables.dailypay[giftId], tellPaid);
gives(RechargeModel, 107, sumGifts, ({ giftId }) => content.tables.everydaypay[giftId], tellPaid);

/**
 * Buys a row of `recharge`, and says whether the hero has it. Every order is paid at once here; who sells the row hears of it by
 * `when('paid')`. What vouchers pay for is no recharge: rewards for those would bring ever more of them.
 */
export function order(hero: Hero, rechargeId: number, paidWith: 'money' | 'vouchers' = 'money'): boolean {
  const row = content.tables.recharge[rechargeId];
  const refusal = row ? whyNotSold(hero, rechargeId) : '没有这件商品';
  if (!row || refusal) {
    hero.warn(refusal ?? '');
    return false;
  }
  if (paidWith === 'money') {
    paid(hero).yuan += row.rmb;
    paid(hero).today += row.rmb * 100;
  }
  bought(hero).set(rechargeId, (bought(hero).get(rechargeId) ?? 0) + 1);
  hero.gain(CHARMS, row.yuanbao);
  tellPaid(hero);
  count(hero, PURCHASES, rechargeId);
  happened('paid', hero, rechargeId);
  hero.send(RechargeModel, 7, undefined);
  return true;
}
on(PlatformModel, 9, (hero, { goodsId }) => void order(hero, goodsId));
