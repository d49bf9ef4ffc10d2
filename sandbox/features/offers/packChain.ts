import { ActivityModel } from '#net/models/ActivityModel';
import { DAY } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** The packs that open one after another, for a week from the day on which a hero has found his feet. */
const CHAIN = [420_001, 420_002];
const WEEK = 7 * DAY;
const LEVEL = 12;
/** What surprises him every day. */
const SURPRISE = 55_001;

/** It begins when it is first asked for: not before that level. */
const chain = ofHero(({ world }) => {
  const beginTime = world.seconds() - 1;
  return { beginTime, endTime: beginTime + WEEK };
});

function offer(hero: Hero): void {
  const today = hero.world.midnight / 1000;
  const packs = hero.level < LEVEL ? [] : CHAIN;
  hero.send(ActivityModel, 37, [
    ...packs.map((activityId) => ({ activityId, ...chain(hero) })),
    { activityId: SURPRISE, beginTime: today, endTime: today + DAY },
  ]);
}
when('entered', offer);
when('levelled', offer);
when('dawned', offer);
