import type { RowOf } from '#config/tables';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import type { Hero } from '../../world/Hero';
import { paid } from '../orders';
import { gives, Offers, telling, tellWithGroup } from './shapes';

type Choice = RowOf<'sbKuangHuan'>[number] & { activityId: number };

const PAGE = 100007;

/** Each recharge goal of the day gives one thing of one's choice. */
const goals = (hero: Hero, activityId: number): number => {
  const { today } = paid(hero);
  return numbers(content.tables.activitys[activityId]?.param).filter((goal) => today >= goal).length;
};
const choices = new Offers<Choice>(
  ({ activityId }) => activityId,
  ({ activityId, itemId }, hero) => ({ reward: itemId, limit: goals(hero, activityId) }),
).daily();
const chosen = (hero: Hero, activityId: number) => choices.count(hero, { activityId, id: 0, itemId: '' });

const tell = telling(ActivityModel, 205, chosen);
tellWithGroup(PAGE, tell);
gives(
  ActivityModel,
  206,
  choices,
  ({ activityId, configId }) => {
    const row = content.tables.sbKuangHuan[activityId]?.[configId];
    return row && { ...row, activityId };
  },
  (hero, { activityId }) => tell(hero, activityId),
);
