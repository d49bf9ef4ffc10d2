import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { DAY, WEEK } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { beginsWeek, daysOfWeek } from '../role';

interface Times {
  beginTime: number;
  endTime: number;
}

/** Whose rows leave the time to the server. */
const TOLD = 7;
const tellers: ((hero: Hero) => (Times & { activityId: number })[])[] = [];

/** Gives activities a time of the hero's own. All are told together: what isn't told any more has ended. */
export const tellsTimes = (timesOf: (typeof tellers)[number]): void => void tellers.push(timesOf);

export function tellTimes(hero: Hero): void {
  hero.send(
    ActivityModel,
    37,
    tellers.flatMap((timesOf) => timesOf(hero)),
  );
}
when('entered', tellTimes);
when('levelled', tellTimes);
when('dawned', tellTimes);

/** Activities of so many days that begin anew when these are over, with every week of a hero's life. */
export function inRounds(activityId: number): boolean {
  const row = content.tables.activitys[activityId];
  return row?.timeType === TOLD && row.overTime === WEEK;
}

/**
 * What a feature keeps for a hero until such a round is over. `end` sees what the round leaves, with the days of it that
 * had passed when he was here last.
 */
export function ofRound<T extends object>(
  make: (hero: Hero) => T,
  { end, tell }: { end?: (hero: Hero, days: number) => void; tell?: (hero: Hero) => void } = {},
): (hero: Hero) => T {
  const kept = ofHero(make);
  when('entered', (hero) => void kept(hero));
  when('dawning', (hero, passed) => {
    if (beginsWeek(hero, passed) && !(hero instanceof Walker)) end?.(hero, daysOfWeek(hero, passed));
  });
  when('dawned', (hero, passed) => {
    if (!beginsWeek(hero, passed)) return;
    Object.assign(kept(hero), make(hero));
    tell?.(hero);
  });
  return kept;
}
tellsTimes((hero) => {
  const beginTime = hero.world.midnight / 1000 - daysOfWeek(hero) * DAY;
  const round = { beginTime, endTime: beginTime + WEEK * DAY };
  return Object.values(content.tables.activitys).flatMap(({ id }) =>
    inRounds(id) ? { activityId: id, ...round } : [],
  );
});
