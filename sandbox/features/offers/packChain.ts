import { DAY } from '../../world/days';
import { ofHero } from '../../world/ofHero';
import { tellsTimes } from '../activities/times';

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

tellsTimes((hero) => {
  const today = hero.world.midnight / 1000;
  const packs = hero.level < LEVEL ? [] : CHAIN;
  return [
    ...packs.map((activityId) => ({ activityId, ...chain(hero) })),
    { activityId: SURPRISE, beginTime: today, endTime: today + DAY },
  ];
});
