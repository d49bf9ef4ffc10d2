/*
 * Counts what a hero's purchases bring to an activity and lets him claim the gears that the count
 * has reached. A purchase raises the count of each activity on the two pages whose param lists the
 * store item, and the new progress is sent to him. The gears read that same count, both for a
 * claim and for the weekly collection. When a Monday has passed, untaken gears go out by mail and
 * the count starts from 0.
 */
import type { RowOf } from '#config/tables';
import { inOrder, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { lists } from '#logic/text/joined';
import { content } from '../../content';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { activitiesOf, gives, halfway, Offers, state, tellWithGroup } from '../activities/shapes';
import { sendLeftovers } from '../mail';

type Gear = RowOf<'activityBenediction'>;

const WEEKEND = 147;
const pages = [21008, WEEKEND];

const gearsOf = (activityId: number): readonly Gear[] =>
  rowsWith(content.tables.activityBenediction, 'activityId', activityId);
/** What the packs of an activity have brought: their blessings, or on weekends one a purchase. */
const blessings = ofHero(() => new Map<number, number>());
/**
 * Until a purchase or a new week has stored a count, halfway makes one up from the gears.
 */
const blessing = (hero: Hero, activityId: number): number =>
  blessings(hero).get(activityId) ??
  halfway(
    hero,
    gearsOf(activityId).map(({ gear }) => gear),
  );

const gears = new Offers<Gear>(
  ({ id }) => id,
  ({ show, condition, gear, activityId }, hero) => ({
    reward: show,
    condition,
    isReached: gear <= blessing(hero, activityId),
  }),
  (row) => gearsOf(row.activityId)[0] === row,
);

/** Each week the packs are sold anew, and what they have brought counts from its beginning. */
when('dawning', (hero, passed) => {
  if (!hadMonday(hero.world, passed)) return;
  const rows = inOrder(content.tables.activityBenediction);
  // Collecting comes first: it goes by the blessings, which are set to 0 below.
  if (!(hero instanceof Walker)) sendLeftovers(hero, '祝福好礼', gears.collect(hero, rows));
  gears.forget(hero, rows);
  // A 0 is stored and the entry not just removed, or blessing would fall back to halfway.
  for (const { activityId } of rows) blessings(hero).set(activityId, 0);
});
when('dawned', (hero) => {
  for (const id of pages.flatMap(activitiesOf)) tell(hero, id);
});

const tell = state(ActivityModel, 224, 225, (hero, activityId) => ({
  progress: blessing(hero, activityId),
  rewardList: gears.had(hero, gearsOf(activityId)).map(({ id }) => id),
}));
for (const page of pages) tellWithGroup(page, tell);
when('bought', (hero, storeId, count) => {
  for (const page of pages) {
    // An integral of 10 and a count of 3 add 30; on the weekend page the same purchase adds 3.
    const each = page === WEEKEND ? 1 : (content.tables.store[storeId]?.integral ?? 0);
    for (const id of activitiesOf(page)) {
      if (!lists(content.tables.activitys[id]?.param, storeId)) continue;
      blessings(hero).set(id, blessing(hero, id) + each * count);
      tell(hero, id);
    }
  }
});
gives(
  ActivityModel,
  223,
  gears,
  ({ configId }) => content.tables.activityBenediction[configId],
  (hero, { activityId }) => tell(hero, activityId),
);
