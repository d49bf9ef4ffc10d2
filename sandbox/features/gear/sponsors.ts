/*
 * Takes recycled gear back for a reward and changes points into ingots under two different limits.
 * One exchange is bounded by the payments that a hero has not yet used up, the other by a daily
 * cap from the table rows open to him. Both read their offer from a setting, count whole lots,
 * check the limit, charge the points and only then record the use and hand out the goods.
 */
import { SponsorOffer } from '#logic/globals';
import { itemCount, itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { salvage } from '../../world/insets';
import { paid } from '../orders';
import { insured } from './insurance';

// ---- what sponsors take back

function takeBack(hero: Hero, ids: readonly number[]): void {
  for (const id of ids) {
    const row = content.tables.rmbHuiShou[id];
    const reward = itemCount(row?.reward);
    const all = [...hero.bag.items.values()].filter(({ itemId }) => itemId === row?.itemid);
    // Insured pieces stay with the hero. The warning about them doesn't stop the other pieces of
    // the same item from being taken.
    const free = all.filter(({ lid }) => !insured(hero).has(lid.toString()));
    if (all.length > free.length) hero.warn('投保中的装备不能回收');
    if (!reward) continue;
    for (const item of free) {
      hero.gain(reward.itemId, reward.count * item.count);
      hero.bag.takeFrom(item, item.count);
      salvage(hero, item);
    }
  }
}
on(BagModel, 48, (hero, { recycleCfgId }) => takeBack(hero, [recycleCfgId]));
on(BagModel, 56, (hero, { recycleCfgIds }) => takeBack(hero, recycleCfgIds));

// ---- points into ingots

const spent = ofHero(() => ({ yuan: 0 }));
/**
 * The arrow is needed because tell is a const defined further down and can't be read yet when this
 * line runs.
 */
const exchanged = ofDay(() => ({ today: 0 }), { tell: (hero) => tell(hero) });

const offerOf = (id: number) => {
  const text = setting(id);
  const list = itemCounts(text);
  // The first item of the text is the price in points for one lot, the last is what one lot gives.
  return { points: list[0]!, item: list.at(-1)!, yuan: numberAt(text, 1, '&') };
};
const yuanLeft = (hero: Hero): number => paid(hero).yuan - spent(hero).yuan;

function mostToday(hero: Hero): number {
  const open = Object.values(content.tables.yuanBaoDuiHuan).filter((row) => !missing(hero, row.condition));
  // The highest cap among the open rows counts, not their sum: caps of 100 and 300 with 120
  // exchanged today leave 180.
  return Math.max(0, ...open.map(({ yuanbaomax }) => yuanbaomax)) - exchanged(hero).today;
}

const tell = (hero: Hero): void =>
  hero.send(BagModel, 53, { recharge: yuanLeft(hero), yuanBao: exchanged(hero).today });
on(BagModel, 52, tell);
when('paid', tell);

/** How many lots an amount of points makes; 0 stands for all that are held and allowed. */
function lots(
  hero: Hero,
  amount: number,
  { itemId, count }: { itemId: number; count: number },
  most: number,
) {
  const held = Math.floor(hero.bag.count(itemId) / count);
  // With 10 points a lot, an amount of 25 makes 2 lots; an amount of 0 with 70 points held and a
  // most of 5 makes 5.
  return amount === 0 ? Math.min(held, most) : Math.floor(amount / count);
}

on(BagModel, 54, (hero, { amount }) => {
  const { points, yuan, item } = offerOf(SponsorOffer.WITH_RECHARGE);
  const most = Math.floor(yuanLeft(hero) / yuan);
  const count = lots(hero, amount, points, most);
  if (count === 0 || count > most) return hero.warn('真实充值金额不足，无法兑换');
  if (!hero.pays(`${points.itemId}#${points.count * count}`)) return;
  spent(hero).yuan += yuan * count;
  hero.gain(item.itemId, item.count * count);
  hero.send(BagModel, 55, { decVal: yuan * count });
});

on(BagModel, 58, (hero, { amount }) => {
  const { points, item } = offerOf(SponsorOffer.DAILY);
  // The cap is in units of the item, so 180 left at 50 a lot allow 3 lots.
  const most = Math.floor(mostToday(hero) / item.count);
  const count = lots(hero, amount, points, most);
  if (count === 0 || count > most) return hero.warn('今日剩余可兑换不足，无法兑换');
  if (!hero.pays(`${points.itemId}#${points.count * count}`)) return;
  exchanged(hero).today += item.count * count;
  hero.gain(item.itemId, item.count * count);
  tell(hero);
});
