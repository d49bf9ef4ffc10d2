/*
 * Gives heroes gifts for time spent online, each ready once today's time, plus 1200 seconds for
 * veterans, reaches the gift's `times`. What is ready but untaken is mailed at 'dawning'; 'dawned'
 * then clears the counts and tells every activity's state. That order matters, since `collect` can
 * only find gifts by counts that haven't been cleared yet.
 */
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { onlineToday } from '../../world/online';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { isInSight, runs } from './running';
import { gives, Offers, state } from './shapes';

type Gift = RowOf<'onlineTime'>;

/** Seconds for which veterans have been here. */
const BEFORE = 1200;
const onlineTime = (hero: Hero): number => past(hero, BEFORE) + onlineToday(hero);

const giftsOf = (activityId: number) => rowsWith(content.tables.onlineTime, 'actType', activityId);

const gifts = new Offers<Gift>(
  ({ id }) => id,
  ({ reward, extraCondition, times }, hero) => ({
    reward,
    condition: extraCondition,
    isReached: onlineTime(hero) >= times,
  }),
  (gift) => gift.times < BEFORE && giftsOf(gift.actType)[0] === gift,
);

const tell = state(ActivityModel, 152, 150, (hero, activityId) => ({
  onlineTime: onlineTime(hero),
  rewardCfgIds: gifts.had(hero, giftsOf(activityId)).map(({ id }) => id),
}));
on(ActivityModel, 243, (hero, { activityId }) => tell(hero, activityId));

when('dawning', (hero, passed) => {
  // Walkers get no mail, so nothing of theirs is marked as had here either.
  if (hero instanceof Walker) return;
  // `passed` looks back to the day that ended, so an activity that ran then still pays out if it
  // is over today.
  const all = Object.values(content.tables.onlineTime).filter(
    ({ actType }) => runs(hero, actType, passed) && isInSight(hero, actType),
  );
  sendLeftovers(hero, '活动', gifts.collect(hero, all));
});
when('dawned', (hero) => {
  // This stores zeros, which override `hadBefore`: a veteran's first gift can be claimed from here
  // on.
  gifts.forget(hero, Object.values(content.tables.onlineTime));
  for (const id of new Set(Object.values(content.tables.onlineTime).map(({ actType }) => actType)))
    tell(hero, id);
});

gives(
  ActivityModel,
  151,
  gifts,
  ({ configId }) => content.tables.onlineTime[configId],
  (hero, { actType }) => tell(hero, actType),
);
