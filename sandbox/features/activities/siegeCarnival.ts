/*
 * Turns the day's recharges into a number of free choices from a table of rewards. The goals
 * reached set the limit in `choices`, which also counts what a hero has taken, so the message and
 * the mail at dawn reckon from the same count. The dawn handler must read that count before it
 * forgets it.
 */
import type { RowOf } from '#config/tables';
import { itemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { suits } from '../../world/gear';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { paid } from '../orders';
import { runs } from './running';
import { gives, Offers, telling, tellWithGroup } from './shapes';

type Choice = RowOf<'sbKuangHuan'>[number] & { activityId: number };

const PAGE = 100007;

/** Each recharge goal of the day gives one thing of one's choice. */
const goals = (hero: Hero, activityId: number): number => {
  // A goal met exactly counts: with goals 100, 500 and 1000 and 500 paid today, the result is 2.
  const { today } = paid(hero);
  return numbers(content.tables.activitys[activityId]?.param).filter((goal) => today >= goal).length;
};
const choices = new Offers<Choice>(
  ({ activityId }) => activityId,
  ({ activityId, itemId }, hero) => ({ reward: itemId, limit: goals(hero, activityId) }),
);
/**
 * The key of `choices` reads only activityId, so id and itemId here just fill out the type.
 */
const chosen = (hero: Hero, activityId: number) => choices.count(hero, { activityId, id: 0, itemId: '' });

/** Who hasn't chosen by midnight gets what suits him. */
when('dawning', (hero, passed) => {
  for (const [activityId, rows] of Object.entries(content.tables.sbKuangHuan)) {
    const id = Number(activityId);
    const all = Object.values(rows).map(({ itemId }) => itemId);
    // Where nothing suits the hero, the first item of the activity stands in.
    const itemId = all.find((one) => suits(itemRow(itemCount(one)?.itemId ?? 0)!, hero)) ?? all[0]!;
    // With 3 goals reached and 1 choice made, 2 are left, and the item is joined twice with "&".
    const left = runs(hero, id, passed) ? goals(hero, id) - chosen(hero, id) : 0;
    if (!(hero instanceof Walker)) sendLeftovers(hero, '充值活动', Array(left).fill(itemId).join('&'));
    // Runs for walkers and idle activities too, though they get no mail.
    choices.forget(hero, [{ activityId: id, id: 0, itemId }]);
  }
});

const tell = telling(ActivityModel, 205, chosen);
tellWithGroup(PAGE, tell);
gives(
  ActivityModel,
  206,
  choices,
  ({ activityId, configId }) => {
    const row = content.tables.sbKuangHuan[activityId]?.[configId];
    // The row is spread with its activityId because `choices` needs that for both key and limit;
    // an unknown row stays undefined.
    return row && { ...row, activityId };
  },
  (hero, { activityId }) => tell(hero, activityId),
);
