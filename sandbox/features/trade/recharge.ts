import type { RowOf } from '#config/tables';
import { ItemColumn } from '#config/rows/item';
import { inOrder } from '#logic/rows';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { RechargeModel } from '#net/models/RechargeModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { DAY, openDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { leadHome, onUse } from '../../world/useItem';
import { Offers } from '../activities/shapes';
import { bought, order, paid, tellPaid } from '../orders';

/** Vouchers that pay in place of money, a yuan each; the bound ones first. */
const VOUCHERS = [889, 888];
/** Kinds of use. */
const [CARD_OR_STONE, RECHARGE_VOUCHER, SHOP_VOUCHER] = [12, 16, 53];

/** What products bring besides: from a day on, after so many purchases, a box, until a count. */
const giftsOfProduct = (id: number) =>
  entries(content.tables.recharge[id]?.newGift, '|').map((entry) => numbers(entry));

function tellBought(hero: Hero): void {
  const withGifts = inOrder(content.tables.recharge).filter(({ newGift }) => newGift);
  const ids = new Set([...withGifts.map(({ id }) => id), ...bought(hero).keys()]);
  const bean = [...ids].map((rechargeId) => ({
    rechargeId,
    count: bought(hero).get(rechargeId) ?? 0,
    rewardInfo: giftsOfProduct(rechargeId).map(([, , key = 0]) => ({ key, value: 1 })),
  }));
  hero.send(RechargeModel, 109, { openServerDay: openDay(hero.world), bean });
}
on(RechargeModel, 1, tellBought);

on(RechargeModel, 104, (hero, { rechargeId }) => {
  const price = content.tables.recharge[rechargeId]?.rmb ?? 0;
  const voucher = VOUCHERS.find((itemId) => hero.bag.count(itemId) >= price);
  if (price <= 0 || !voucher) return hero.warn('道具不足');
  if (order(hero, rechargeId, 'vouchers')) hero.bag.take(voucher, price);
});

for (const kind of [RECHARGE_VOUCHER, SHOP_VOUCHER]) {
  onUse(kind, (hero) => {
    hero.warn('付账时会自动用上');
    return 0;
  });
}

/** A recharge card counts as the product that it names: who can't have that keeps the card. Stones of the same kind lead home. */
onUse(CARD_OR_STONE, (hero, row) => {
  const rechargeId = numberAt(row[ItemColumn.useParam], 2);
  return rechargeId ? Number(order(hero, rechargeId)) : leadHome(hero, row);
});

// ---- the first recharge: levels, each with gifts for the day on which it was reached and for later ones

type Gift = RowOf<'firstpay'>[number];
const levels = () =>
  Object.entries(content.tables.firstpay).map(([level, days]) => ({ level: Number(level), days }));

/** The seconds at which the levels were reached. Who had paid before he came here did so yesterday. */
const reached = ofHero((hero) => {
  const yesterday = hero.world.seconds() - DAY;
  return new Map(levels().flatMap(({ level, days }) => (isPaid(hero, days) ? [[level, yesterday]] : [])));
});
const isPaid = (hero: Hero, days: Record<string, Gift>): boolean =>
  paid(hero).yuan >= (inOrder(days)[0]?.cost ?? Infinity);

const gifts = new Offers<{ key: string; level: number; day: number; reward: string }>(
  ({ key }) => key,
  ({ level, day, reward }, hero) => {
    const since = Math.floor(hero.world.midnight / 1000) - (reached(hero).get(level) ?? Infinity);
    return { reward, isReached: since > (day - 2) * DAY };
  },
);
const giftsOf = (level: number) =>
  Object.entries(content.tables.firstpay[level] ?? {}).map(([day, { reward }]) => ({
    key: `${level} ${day}`,
    level,
    day: Number(day),
    reward,
  }));

function tellFirst(hero: Hero): void {
  const firstRechargeBean = levels().map(({ level }) => ({
    level,
    reachTime: reached(hero).get(level) ?? 0,
    rewardState: giftsOf(level).map((gift) => ({ key: gift.day, value: gifts.count(hero, gift) })),
  }));
  hero.send(RechargeModel, 19, { firstTime: 0, recordNum: 0, firstRechargeBean, newFirstRecBean: [] });
}

on(RechargeModel, 20, (hero, { level, day }) => {
  const gift = giftsOf(level).find((one) => one.day === day);
  if (gifts.take(hero, gift)) tellFirst(hero);
});

when('entered', (hero) => {
  tellPaid(hero);
  tellBought(hero);
  tellFirst(hero);
});

function giveGift(hero: Hero, rechargeId: number): void {
  const before = (bought(hero).get(rechargeId) ?? 0) - 1;
  const open = giftsOfProduct(rechargeId).filter(
    ([day = 0, count = 0]) => day <= openDay(hero.world) && count <= before,
  );
  const [, count = 0, box = 0, limit = 0] = open.at(-1) ?? [];
  if (before > count && before > limit) return;
  for (const item of entries(content.tables.box[box]?.items, '#')) hero.gainAll(item.replace('-', '#'));
}

when('paid', (hero, rechargeId) => {
  giveGift(hero, rechargeId);
  tellBought(hero);
  const fresh = levels().filter(({ level, days }) => !reached(hero).has(level) && isPaid(hero, days));
  for (const { level } of fresh) reached(hero).set(level, hero.world.seconds());
  if (fresh.length === 0) return;
  tellFirst(hero);
  hero.send(RechargeModel, 21, undefined);
});
