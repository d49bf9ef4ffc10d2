/*
 * Lets a hero who has recharged enough today fight bosses in instances of their own, once for each
 * configId in his set of challenges. A request is checked against the boss's price and that set,
 * then leads into the instance; the loot follows from the callback for a win. The page is told
 * again after a payment and after an entry.
 */
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, telling, tellWithGroup } from '../activities/shapes';
import { enterInstance } from '../instances/entries';
import { paid } from '../orders';

const PAGE = 64001;
/** Bosses of the own that a hero has challenged. */
const challenged = ofHero(() => new Set<number>());
/**
 * Payments are in cents and rounded down to whole yuan: 1999 counts as 19.
 */
const yuanToday = (hero: Hero): number => Math.floor(paid(hero).today / 100);

const tell = telling(ActivityModel, 326, (hero, activityId) => ({
  recharge: yuanToday(hero),
  filterList: inOrder(content.tables.zhuanshu_boss[activityId]).map(({ id }) => id),
  rewardDrawList: [...challenged(hero)],
}));
tellWithGroup(PAGE, tell);
when('paid', (hero) => tell(hero, activityOf(PAGE)));

on(ActivityModel, 327, (hero, { activityId, configId }) => {
  const boss = content.tables.zhuanshu_boss[activityId]?.[configId];
  if (!boss || yuanToday(hero) < boss.rechargeGoal) return hero.warn('今日充值不足');
  if (challenged(hero).has(configId)) return hero.warn('今日已挑战');
  const won = (winner: Hero) => winner.gainAll(boss.dropShow);
  // The challenge is spent on entering, not on winning. A refused entry returns before the boss is
  // noted, so the hero can try again.
  if (!enterInstance(hero, boss.duplicateid, { won })) return;
  challenged(hero).add(configId);
  tell(hero, activityId);
});
