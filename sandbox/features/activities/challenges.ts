/** Fights that a recharge of the day opens, each won once. */
import { inOrder } from '#logic/rows';
import { entries, fields } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { enterInstance } from '../instances/entries';
import { yuanToday } from '../orders';
import { activityOf, telling, tellWithGroup } from './shapes';

const Page = { EVENT: 1552, OWN_BOSSES: 64001 } as const;

/** The rows of both tables that a hero has won today. */
const fought = ofDay(() => ({ ids: new Set<number>() }), {
  tell(hero) {
    tellEvent(hero);
    tellBosses(hero, activityOf(Page.OWN_BOSSES));
  },
});

interface Fight {
  id: number;
  rechargeGoal: number;
  /** What whoever wins gets. */
  dropShow: string;
}

/** Some of what a fight shows falls only sometimes. */
const [MAYBE, ODDS] = ['0', 0.3];
function spoils({ world }: Hero, { dropShow }: Fight): string {
  const left = entries(dropShow)
    .map((entry) => fields(entry))
    .filter(([, , mark]) => mark !== MAYBE || world.random() < ODDS);
  return left.map(([itemId, count]) => `${itemId}#${count}`).join('&');
}

/** Takes a hero to a fight. Who loses it may try again. */
function begin(hero: Hero, fight: Fight | undefined, instanceId: number, tell: () => void): void {
  if (!fight || yuanToday(hero) < fight.rechargeGoal) hero.warn('今日充值不足');
  else if (fought(hero).ids.has(fight.id)) hero.warn('今日已挑战');
  else
    enterInstance(hero, instanceId, {
      won(winner) {
        fought(winner).ids.add(fight.id);
        winner.gainAll(spoils(winner, fight));
        tell();
      },
    });
}

const tellEvent = telling(ActivityModel, 200, (hero) => ({
  reCharge: yuanToday(hero),
  rewardDrawList: [...fought(hero).ids],
}));
tellWithGroup(Page.EVENT, tellEvent);
on(ActivityModel, 201, (hero, { activityId, configId }) => {
  begin(hero, content.tables.payChallenge[activityId]?.[configId], configId, () => tellEvent(hero));
});

const tellBosses = telling(ActivityModel, 326, (hero, activityId) => ({
  recharge: yuanToday(hero),
  filterList: inOrder(content.tables.zhuanshu_boss[activityId]).map(({ id }) => id),
  rewardDrawList: [...fought(hero).ids],
}));
tellWithGroup(Page.OWN_BOSSES, tellBosses);
when('paid', (hero) => tellBosses(hero, activityOf(Page.OWN_BOSSES)));
on(ActivityModel, 327, (hero, { activityId, configId }) => {
  const boss = content.tables.zhuanshu_boss[activityId]?.[configId];
  begin(hero, boss, boss?.duplicateid ?? 0, () => tellBosses(hero, activityId));
});
