/** Rewards for all that was ever recharged. */
import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { measureCondition } from '../../world/conditions';
import { when } from '../../world/happenings';
import { gives, Offers, state } from '../activities/shapes';
import { paid } from '../orders';

// Conditions that ask for yuan of today, and of all days.
measureCondition(102, (hero) => paid(hero).today / 100);
// This total is already in yuan, unlike today's sum, which is in cents.
measureCondition(219, (hero) => paid(hero).yuan);

/**
 * The exact amount is enough: num 100 is reached at 100 yuan.
 */
const free = new Offers<RowOf<'mianfeileichong'>>(
  ({ id }) => id,
  ({ reward, num }, hero) => ({ reward, isReached: num <= paid(hero).yuan }),
);
const freeOf = (activityId: number) => rowsWith(content.tables.mianfeileichong, 'activityId', activityId);
const tellFree = state(ActivityModel, 344, 345, (hero, activityId) => ({
  recharge: paid(hero).yuan,
  reward: free.had(hero, freeOf(activityId)).map(({ id }) => id),
}));
// One request takes everything that is due on the page, so it carries no configId.
on(ActivityModel, 346, (hero, { activityId }) => {
  if (free.takeAll(hero, freeOf(activityId))) tellFree(hero, activityId);
});

const RING = 461001;
type RingGoal = RowOf<'hunhuan_goals'>[number];
/**
 * Exported because the red packets read which rings a hero has: they shorten the wait and make
 * multiples likelier. The condition is turned into text for Offers.
 */
export const ring = new Offers<RingGoal>(
  ({ id }) => id,
  ({ reward, condition }) => ({ reward, condition: String(condition) }),
);
/**
 * The order matters outside as well: the red packets take the last ring had as the best one.
 */
export const ringGoals = (): RingGoal[] => inOrder(content.tables.hunhuan_goals[RING]);
const tellRing = state(ActivityModel, 347, 348, (hero) => ({
  activityId: RING,
  rewardList: ring.had(hero, ringGoals()).map(({ id }) => id),
}));
gives(
  ActivityModel,
  349,
  ring,
  ({ configId }) => ringGoals().find(({ id }) => id === configId),
  (hero) => tellRing(hero),
);

// The keys name each activity once, however many rows it has.
when('paid', (hero) => {
  for (const id of rowsBy(content.tables.mianfeileichong, 'activityId').keys()) tellFree(hero, id);
});
