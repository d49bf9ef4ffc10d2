/** Fights that a recharge of the day opens, once each. */
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { enterInstance } from '../instances/entries';
import { yuanToday } from '../orders';
import { activityOf, telling, tellWithGroup } from './shapes';

const Page = { EVENT: 1552, OWN_BOSSES: 64001 } as const;

/** The rows of both tables that a hero has challenged today. */
const fought = ofHero(() => new Set<number>());

interface Fight {
  id: number;
  rechargeGoal: number;
  /** What whoever wins gets. */
  dropShow: string;
}

/** Takes a hero to a fight; says whether it has begun. */
function begins(hero: Hero, fight: Fight | undefined, instanceId = 0): boolean {
  if (!fight || yuanToday(hero) < fight.rechargeGoal) hero.warn('今日充值不足');
  else if (fought(hero).has(fight.id)) hero.warn('今日已挑战');
  else if (enterInstance(hero, instanceId, { won: (winner) => winner.gainAll(fight.dropShow) })) {
    fought(hero).add(fight.id);
    return true;
  }
  return false;
}

const tellEvent = telling(ActivityModel, 200, (hero) => ({
  reCharge: yuanToday(hero),
  rewardDrawList: [...fought(hero)],
}));
tellWithGroup(Page.EVENT, tellEvent);
on(ActivityModel, 201, (hero, { activityId, configId }) => {
  if (begins(hero, content.tables.payChallenge[activityId]?.[configId], configId)) tellEvent(hero);
});

const tellBosses = telling(ActivityModel, 326, (hero, activityId) => ({
  recharge: yuanToday(hero),
  filterList: inOrder(content.tables.zhuanshu_boss[activityId]).map(({ id }) => id),
  rewardDrawList: [...fought(hero)],
}));
tellWithGroup(Page.OWN_BOSSES, tellBosses);
when('dawned', (hero) => {
  fought(hero).clear();
  tellEvent(hero);
  tellBosses(hero, activityOf(Page.OWN_BOSSES));
});
when('paid', (hero) => tellBosses(hero, activityOf(Page.OWN_BOSSES)));
on(ActivityModel, 327, (hero, { activityId, configId }) => {
  const boss = content.tables.zhuanshu_boss[activityId]?.[configId];
  if (begins(hero, boss, boss?.duplicateid)) tellBosses(hero, activityId);
});
