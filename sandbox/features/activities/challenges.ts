import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { enterInstance } from '../instances/entries';
import { paid } from '../orders';
import { telling, tellWithGroup } from './shapes';

const PAGE = 1552;

/** Fights that a recharge of the day opens, once each. */
const fought = ofHero(() => new Set<number>());
const yuanToday = (hero: Hero): number => Math.floor(paid(hero).today / 100);

const tell = telling(ActivityModel, 200, (hero) => ({
  reCharge: yuanToday(hero),
  rewardDrawList: [...fought(hero)],
}));
tellWithGroup(PAGE, tell);

on(ActivityModel, 201, (hero, { activityId, configId }) => {
  const row = content.tables.payChallenge[activityId]?.[configId];
  if (!row || yuanToday(hero) < row.rechargeGoal) return hero.warn('今日充值不足');
  if (fought(hero).has(row.id)) return hero.warn('今日已挑战');
  if (!enterInstance(hero, row.id, { won: (winner) => winner.gainAll(row.dropShow) })) return;
  fought(hero).add(row.id);
  tell(hero);
});
