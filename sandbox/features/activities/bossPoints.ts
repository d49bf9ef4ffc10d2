import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { activitiesOf, Offers, state, tellWithGroup } from './shapes';

const A_BOSS = 50;
const PAGE = 19825;

export const bossPoints = ofHero((hero) => ({ points: past(hero, 2 * A_BOSS) }));

const prizesOf = (activityId: number) => rowsWith(content.tables.bossjifen, 'activityID', activityId);
const prizes = new Offers<RowOf<'bossjifen'>>(
  ({ id }) => id,
  ({ reward, integrate }, hero) => ({ reward, isReached: bossPoints(hero).points >= integrate }),
  (prize) => prizesOf(prize.activityID)[0] === prize,
);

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
