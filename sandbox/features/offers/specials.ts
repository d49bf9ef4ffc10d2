/*
 * Sells two packs for each activity in `meiritehui`: its first row for the day, its second for a
 * week of shares. `weeks` holds how many shares remain, and both the claim and the weekly sale
 * change it before `tellSpecials` reports it. The position of a row within its activity decides
 * which pack it is, so the order of the table matters.
 */
import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { activityOf, Offers, sells, state } from '../activities/shapes';

/** The daily specials: one pack is for today, the other comes in shares on seven days. */
const PAGE = 36001;
const WEEK = 7;
type Special = RowOf<'meiritehui'>;
const specialsOf = (activityId: number) => rowsWith(content.tables.meiritehui, 'activityId', activityId);
/** The shares that are left of a week's pack, by activity. Veterans have some of the first. */
const weeks = ofHero((hero) => new Map([[specialsOf(activityOf(PAGE))[0]?.activityId ?? 0, past(hero, 3)]]));
const shares = new Offers<Special>(
  ({ id }) => id,
  ({ reward }) => ({ reward }),
).daily();
const tellSpecials = state(ActivityModel, 269, 271, (hero, activityId) => ({
  qiRiHaoLi: weeks(hero).get(activityId) ?? 0,
  infoList: specialsOf(activityId)
    .filter(({ refresh }) => refresh === 1)
    .map((row) => ({ rechargeId: row.recharge, count: shares.count(hero, row) })),
}));
when('dawned', (hero) => {
  for (const activityId of rowsBy(content.tables.meiritehui, 'activityId').keys())
    tellSpecials(hero, activityId);
});
// A claim hands out the activity's first row through `shares`, the same offers that sell the day's
// pack. The count drops only after `take` has succeeded, so a refused claim costs nothing: with 7
// left, a success leaves 6.
on(ActivityModel, 270, (hero, { activityId }) => {
  const left = weeks(hero).get(activityId) ?? 0;
  if (left <= 0) return hero.warn('没有这项奖励');
  if (!shares.take(hero, specialsOf(activityId)[0])) return;
  weeks(hero).set(activityId, left - 1);
  tellSpecials(hero, activityId);
});
sells(
  shares,
  () => inOrder(content.tables.meiritehui).filter((row) => row === specialsOf(row.activityId)[0]),
  ({ recharge }) => recharge,
  (hero, { activityId }) => tellSpecials(hero, activityId),
);
/** Another week is sold when the last has run out. */
const weekly = new Offers<Special>(
  ({ id }) => id,
  ({ activityId }, hero) => ({ reward: '', limit: Infinity, isReached: !weeks(hero).get(activityId) }),
);
sells(
  weekly,
  () => inOrder(content.tables.meiritehui).filter((row) => row === specialsOf(row.activityId)[1]),
  ({ recharge }) => recharge,
  (hero, { activityId }) => {
    // The number is set, not added to. That loses nothing because `isReached` holds only when the
    // count is 0 or absent.
    weeks(hero).set(activityId, WEEK);
    tellSpecials(hero, activityId);
  },
);
