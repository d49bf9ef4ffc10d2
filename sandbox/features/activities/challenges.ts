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
import { sendLeftovers } from '../mail';
import { yuanToday } from '../orders';
import { isInSight, runs } from './running';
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
function spoils({ dropShow }: Fight, isLucky: () => boolean): string {
  const left = entries(dropShow)
    .map((entry) => fields(entry))
    .filter(([, , mark]) => mark !== MAYBE || isLucky());
  return left.map(([itemId, count]) => `${itemId}#${count}`).join('&');
}

/** What is sure in the fights that a hero has paid for and not won comes by mail. */
when('dawning', (hero) => {
  const { payChallenge, zhuanshu_boss: own } = content.tables;
  for (const [page, tables] of [
    [Page.EVENT, payChallenge],
    [Page.OWN_BOSSES, own],
  ] as const) {
    const activityId = activityOf(page);
    if (!isInSight(hero, activityId) || !runs(hero, activityId, 1)) continue;
    const open = inOrder<Fight>(tables[activityId]).filter(
      ({ id, rechargeGoal }) => rechargeGoal <= yuanToday(hero) && !fought(hero).ids.has(id),
    );
    const items = open.map((fight) => spoils(fight, () => false)).join('&');
    sendLeftovers(hero, content.tables.activitys[activityId]?.name ?? '', items);
  }
});

/** Takes a hero to a fight. Who loses it may try again. */
function begin(hero: Hero, fight: Fight | undefined, instanceId: number, tell: () => void): void {
  if (!fight || yuanToday(hero) < fight.rechargeGoal) hero.warn('今日充值不足');
  else if (fought(hero).ids.has(fight.id)) hero.warn('今日已挑战');
  else {
    const { midnight } = hero.world;
    enterInstance(hero, instanceId, {
      won(winner) {
        const { world } = winner;
        // A fight counts for the day on which it began.
        if (world.midnight !== midnight) return winner.inform('昨天的奖励已经寄到邮箱里了');
        fought(winner).ids.add(fight.id);
        winner.gainAll(spoils(fight, () => world.chance(ODDS)));
        tell();
      },
    });
  }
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
