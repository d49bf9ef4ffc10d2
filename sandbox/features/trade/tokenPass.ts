/*
 * Runs a pass whose levels are reached by tokens, one for every three monsters killed. Three
 * tracks of rewards share those levels, and the second and third also want a sum recharged. Kills
 * and payments lead to a new message for each activity of the page, and one claim takes whatever
 * is ready on all tracks.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { activitiesOf, Offers, telling } from '../activities/shapes';
import { paid } from '../orders';

type Level = RowOf<'milin'>[number];

const PAGE = 163;
/** Monsters that bring a token. */
const KILLS = 3;

const hunts = ofHero((hero) => ({ kills: past(hero, 15 * KILLS) }));
/**
 * Derived from the kills, so the rest isn't lost: 7 kills are 2 tokens, and two more make the
 * third.
 */
const tokens = (hero: Hero): number => Math.floor(hunts(hero).kills / KILLS);

/** The tracks of a pass: the first is free, the others open with what was recharged. */
const tracks = (['reward', 'reward2', 'reward3'] as const).map(
  (column, track) =>
    new Offers<Level & { activityId: number }>(
      ({ activityId, id }) => `${activityId} ${id}`,
      (row, hero) => {
        // The leading 0 makes the first track free. With 30 and 98 as parameters, track 2 wants 98
        // yuan; a parameter that is missing becomes Infinity and keeps its track shut.
        const yuan = [0, ...numbers(content.tables.activitys[row.activityId]?.param)][track] ?? Infinity;
        return { reward: row[column], isReached: tokens(hero) >= row.count && paid(hero).yuan >= yuan };
      },
    ),
);

/**
 * Rows get the id of their activity, which the offers need for their keys and for the sum to
 * recharge.
 */
const rows = (activityId: number) =>
  inOrder(content.tables.milin[activityId]).map((row) => ({ ...row, activityId }));
const tell = telling(LonghunzhanlingModel, 1, (hero, activityId) => {
  // For each track, the ids of the levels already claimed.
  const [reward1 = [], reward2 = [], reward3 = []] = tracks.map((track) =>
    track.had(hero, rows(activityId)).map(({ id }) => id),
  );
  return { zlCount: tokens(hero), recharge: paid(hero).yuan, reward1, reward2, reward3 };
});
const tellAll = (hero: Hero): void => {
  for (const id of activitiesOf(PAGE)) tell(hero, id);
};
when('entered', tellAll);
when('paid', tellAll);
when('killed', (hero) => {
  // Counted first, then compared: the sixth kill tells, the fourth and fifth don't.
  if (++hunts(hero).kills % KILLS === 0) tellAll(hero);
});

/** Claims everything that is ready. */
on(LonghunzhanlingModel, 3, (hero, { activityId }) => {
  const isReady = (track: (typeof tracks)[number]) =>
    rows(activityId).some((row) => track.state(hero, row) === 1);
  // Found before anything is taken, since claiming changes the state that isReady looks at.
  const ready = tracks.filter(isReady);
  for (const track of ready) track.takeAll(hero, rows(activityId));
  if (ready.length > 0) tell(hero, activityId);
  else hero.warn('没有可以领取的奖励');
});
