import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { DAY, hadMonday, ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { Offers, state } from '../activities/shapes';
import { sendLeftovers } from '../mail';

type Level = RowOf<'yaoqianshu'>;

/** For each day. */
const TOTAL = { totalCount: 20, totalFreeCount: 3 };
/** What a shake adds to the tree. */
const POINTS = { least: 2, most: 5 };
/** Coins that a shake brings down, for each level. */
const COINS = { item: 1, least: 800, most: 1500 };
const CARD = 1;
const MONTH = 30 * DAY;

const trees = ofHero(() => ({ endTime: 0, level: 1, point: 0 }));
const shakes = ofDay<{ usedCount: number; usedFreeCount: number }>(
  () => ({ usedCount: 0, usedFreeCount: 0 }),
  { tell: (hero) => tell(hero) },
);

const hasCard = (hero: Hero): boolean => trees(hero).endTime > hero.world.seconds();

const fruits = new Offers<Level>(
  ({ lv }) => lv,
  ({ lv, reward }, hero) => ({ reward, isReached: lv <= trees(hero).level }),
);
const extraFruits = new Offers<Level>(
  ({ lv }) => lv,
  ({ lv, extraReward }, hero) => ({
    reward: extraReward,
    isReached: lv <= trees(hero).level && hasCard(hero),
  }),
);

const rows = () => inOrder(content.tables.yaoqianshu);

/** It stands in the halls of guilds: who has none and has never shaken it or paid for it doesn't know of it. */
const knows = (hero: Hero): boolean => {
  const { endTime, level, point } = trees(hero);
  return !!hero.guild || endTime > 0 || level > 1 || point > 0;
};

/** Every Monday the tree bears anew. What hung there, and what the card bore until its end, comes by mail. */
when('dawning', (hero, days) => {
  if (hero instanceof Walker || !knows(hero)) return;
  const tree = trees(hero);
  const now = hero.world.seconds();
  const isWeekOver = hadMonday(hero.world, days);
  const hasCardEnded = tree.endTime <= now && tree.endTime > now - days * DAY;
  if (hasCardEnded) tree.endTime = now + 1;
  const left = [
    ...(isWeekOver ? [fruits.collect(hero, rows())] : []),
    ...(isWeekOver || hasCardEnded ? [extraFruits.collect(hero, rows())] : []),
  ];
  if (hasCardEnded) tree.endTime = now;
  sendLeftovers(hero, '摇钱树', left.filter(Boolean).join('&'));
  if (isWeekOver) for (const offers of [fruits, extraFruits]) offers.forget(hero, rows());
});
const tell = state(YaoqianshuModel, 1, 2, (hero) => ({
  ...TOTAL,
  ...trees(hero),
  ...shakes(hero),
  reward1: fruits.had(hero, rows()).map(({ lv }) => lv),
  reward2: extraFruits.had(hero, rows()).map(({ lv }) => lv),
}));

/** Shakes the tree: for nothing a few times, then for either price. */
on(YaoqianshuModel, 3, (hero) => {
  const tree = trees(hero);
  const today = shakes(hero);
  const row = content.tables.yaoqianshu[tree.level];
  if (!row || today.usedCount >= TOTAL.totalCount) return hero.warn('次数不足');
  if (today.usedFreeCount < TOTAL.totalFreeCount) today.usedFreeCount++;
  else if (!hero.bag.pay(row.cost1) && !hero.pays(row.cost2)) return;
  today.usedCount++;
  hero.gain(COINS.item, hero.world.whole(COINS.least, COINS.most) * tree.level);
  tree.point += hero.world.whole(POINTS.least, POINTS.most);
  if (row.nextId && tree.point >= row.num) {
    tree.point -= row.num;
    tree.level++;
  }
  hero.send(YaoqianshuModel, 5, undefined);
  tell(hero);
});

/** Picks everything that is ripe. */
on(YaoqianshuModel, 4, (hero) => {
  const isReady = (offers: Offers<Level>) => rows().some((row) => offers.state(hero, row) === 1);
  const ripe = [fruits, extraFruits].filter(isReady);
  for (const offers of ripe) offers.takeAll(hero, rows());
  if (ripe.length > 0) tell(hero);
  else hero.warn('没有可以领取的奖励');
});

when('paid', (hero, rechargeId) => {
  if (content.tables.caishen[CARD]?.rechargeId !== rechargeId) return;
  trees(hero).endTime = Math.max(trees(hero).endTime, hero.world.seconds()) + MONTH;
  tell(hero);
});
