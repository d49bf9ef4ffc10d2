/*
 * Counts points for each hero and day for bosses brought down, and offers prizes for reaching the
 * totals in a table. A boss kill adds to bossPoints and sends the page's activities anew, and the
 * prizes compare the same points with the `integrate` of their row. A claim names only an
 * activity, not a single prize.
 */
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { isInSight } from './running';
import { activitiesOf, Offers, state, tellWithGroup } from './shapes';

/**
 * A Walker starts from his level instead: at level 37 that is 50 * 3 = 150 points, below level 10
 * none.
 */
const A_BOSS = 50;
const PAGE = 19825;

/** The points of the day. Who plays by himself has hunted as his level lets him. */
export const bossPoints = ofDay(
  (hero) => ({
    points: hero instanceof Walker ? A_BOSS * Math.floor(hero.level / 10) : past(hero, 2 * A_BOSS),
  }),
  { tell: (hero) => activitiesOf(PAGE).forEach((id) => tell(hero, id)) },
);

const prizesOf = (activityId: number) => rowsWith(content.tables.bossjifen, 'activityID', activityId);
const prizes = new Offers<RowOf<'bossjifen'>>(
  ({ id }) => id,
  ({ reward, integrate }, hero) => ({ reward, isReached: bossPoints(hero).points >= integrate }),
  (prize) => prizesOf(prize.activityID)[0] === prize,
).daily({
  of: '首领积分',
  rows: (hero) =>
    Object.values(content.tables.bossjifen).filter(({ activityID }) => isInSight(hero, activityID)),
});

/**
 * bossPoints names this constant in its callback, above the definition, so that callback must not
 * run before the module has loaded.
 */
const tell = state(ActivityModel, 216, 84, (hero, activityId) => ({
  jiFen: bossPoints(hero).points,
  alreadyRewardList: prizes.had(hero, prizesOf(activityId)).map(({ id }) => id),
}));
tellWithGroup(PAGE, tell);

when('killed', (hero, { isBoss }) => {
  if (!isBoss) return;
  bossPoints(hero).points += A_BOSS;
  for (const id of activitiesOf(PAGE)) tell(hero, id);
});

/** One tap claims all that is reached. */
on(ActivityModel, 212, (hero, { activityId }) => {
  if (prizes.takeAll(hero, prizesOf(activityId))) tell(hero, activityId);
});
