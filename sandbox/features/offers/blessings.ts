import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { gives, halfway, Offers, state, tellWithGroup } from '../activities/shapes';

type Gear = RowOf<'activityBenediction'>;

const pages = [21008, 147];

const gearsOf = (activityId: number): readonly Gear[] =>
  rowsWith(content.tables.activityBenediction, 'activityId', activityId);
const blessing = (activityId: number): number => halfway(gearsOf(activityId).map(({ gear }) => gear));

const gears = new Offers<Gear>(
  ({ id }) => id,
  ({ show, condition, gear, activityId }) => ({
    reward: show,
    condition,
    isReached: gear <= blessing(activityId),
  }),
  (row) => gearsOf(row.activityId)[0] === row,
);

const tell = state(ActivityModel, 224, 225, (hero, activityId) => ({
  progress: blessing(activityId),
  rewardList: gears.had(hero, gearsOf(activityId)).map(({ id }) => id),
}));
for (const page of pages) tellWithGroup(page, tell);
gives(
  ActivityModel,
  223,
  gears,
  ({ configId }) => content.tables.activityBenediction[configId],
  (hero, { activityId }) => tell(hero, activityId),
);
