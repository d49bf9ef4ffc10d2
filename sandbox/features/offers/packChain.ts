import { ActivityModel } from '#net/models/ActivityModel';
import { DAY } from '../../world/days';
import { when } from '../../world/happenings';

/** The packs that open one after another, for a week from a hero's coming. */
const CHAIN = [420_001, 420_002];
const WEEK = 7 * DAY;
/** What surprises him today. */
const SURPRISE = 55_001;

when('entered', (hero) => {
  const beginTime = hero.world.seconds() - 1;
  hero.send(ActivityModel, 37, [
    ...CHAIN.map((activityId) => ({ activityId, beginTime, endTime: beginTime + WEEK })),
    { activityId: SURPRISE, beginTime, endTime: beginTime + DAY },
  ]);
});
