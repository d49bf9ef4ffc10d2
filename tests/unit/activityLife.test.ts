/*
 * Claims the waiting rewards of one activity group one after another and looks at the button's dot
 * before each claim. The list is made once, before the first claim, because claiming changes the
 * states it is chosen by.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import { tabMark } from '#logic/activities/tabMark';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { Journey } from '../harness/journey';

const FESTIVAL = 6;

afterEach(() => {
  clock.clear();
  vi.restoreAllMocks();
});

test('the rewards that wait in a group light its button until the last is claimed', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const player = new Journey();
  gd.hubs.checkReqActivityData();
  const hasDot = () => ActiveButtonUtil.checkAcitvityAngler(FESTIVAL);

  const waiting = Object.values(cm.activitys)
    .filter(({ group }) => group === FESTIVAL)
    .flatMap(({ id }) => cm.activitygoals[id] ?? [])
    .filter(({ id, goal, type }) => gd.activity.getActivityBean(id, goal, type)?.rewardState === 1);
  const bags = player.there.bag.count(302);
  for (const { id, goal, type } of waiting) {
    // Asked before the claim: with three waiting, the dot has to be there at 3, 2 and 1 left.
    expect(hasDot()).toBe(true);
    // Type stands before goal here, the other way round than in `getActivityBean`.
    ActivityModel.ins().send1(id, type, goal, 1);
  }
  // Rewards may open something else: their own tabs have nothing left.
  expect(waiting.filter(({ id }) => tabMark(cm.activitys[id]!))).toEqual([]);
  // Also fails when nothing was waiting, as the loop would then have checked nothing.
  expect(player.there.bag.count(302)).toBeGreaterThan(bags);
});
