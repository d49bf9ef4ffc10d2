import { PlatformModel } from '#net/models/PlatformModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { content } from '../content';
import { on } from '../server/messages';
import { happened } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';

const INGOTS = 20;

/** What a hero has paid with real money: yuan in all, cents today. Everybody has begun before he came here. */
export const paid = ofHero(() => ({ yuan: 30, today: 3000 }));

export function tellPaid(hero: Hero): void {
  const { yuan, today } = paid(hero);
  const totals = { infos: [], dayTotalRecharge: today, lifeTotalRecharge: yuan };
  hero.send(RechargeModel, 106, totals);
  hero.send(RechargeModel, 108, totals);
}

/** Buys a row of `recharge`. Every order is paid at once here; who sells the row hears of it by `when('paid')`. */
export function order(hero: Hero, rechargeId: number): void {
  const row = content.tables.recharge[rechargeId];
  if (!row) return hero.warn('没有这件商品');
  paid(hero).yuan += row.rmb;
  paid(hero).today += row.rmb * 100;
  hero.gain(INGOTS, row.yuanbao);
  tellPaid(hero);
  happened('paid', hero, rechargeId);
  hero.send(RechargeModel, 7, undefined);
}
on(PlatformModel, 9, (hero, { goodsId }) => order(hero, goodsId));
