/*
 * Checks when windows hear of a change in the dots of single activity pages, and how long the
 * reward hint of a chapter lasts. Both tests change the source data step by step and compare the
 * dots after each step, so the steps depend on those before them.
 */
import { afterEach, expect, it } from 'vitest';
import { clock } from '#platform/services/Clock';
import { gd, install, type Installed } from '#registry';
import { notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

afterEach(() => clock.clear());

it('tells of every page of an activity group that lights or goes out, and of closed ones', () => {
  const row = (id: number) => ({ id, group: 7, showType: 100004, remind: 1 });
  new TestHero({ activitys: { 1: row(1), 2: row(2) } });
  const closed = new Set<number>();
  // The set is read at each call, so adding an id later closes that activity for the next check.
  const checkActivityState = ({ id }: { id: number }) => !closed.has(id);
  install({ ActivityTimeUtil: { checkActivityState } } as unknown as Partial<Installed>);
  gd.activity.activitygroups = { 7: { 1: { goalBean: [] }, 2: { goalBean: [] } } } as never;
  const check = () => notifications(gd.angler, () => gd.activityDots.checkActivityAngler());
  const lit = () => Object.values(gd.activityDots.activity_groups[7] ?? {});

  gd.draws.fuliWheelInfo = { 1: { canDrawCount: 1 } } as never;
  // `check()` has to stand before `lit()`: array entries are evaluated in order, and `lit` reads
  // what the check has written.
  expect([check(), lit()]).toEqual([[93], [1, 0]]);
  gd.draws.fuliWheelInfo = { 1: { canDrawCount: 1 }, 2: { canDrawCount: 1 } } as never;
  // The group was lit already, yet the second page must still be told of.
  expect([check(), lit()]).toEqual([[93], [1, 1]]);
  expect(check()).toEqual([]);
  closed.add(1);
  gd.activity.activitygroups = { 7: { 2: { goalBean: [] } } } as never;
  // Activity 1 is closed and gone from the server's groups, but its entry stays and turns to 0.
  expect([check(), lit()]).toEqual([[93], [0, 1]]);
});

it('hints at the reward of a chapter until the next task is there', () => {
  new TestHero({
    task: {
      1: { type: 202, next: 2, taskgroupid: 10 },
      2: { type: 202, next: 3, taskgroupid: 10, rewardflag: 1 },
    },
  });
  const hintAt = (taskId: number, state: number) => {
    gd.task.UpdateTaskProcess({ taskId, state, goalDataList: [] } as never);
    return [
      gd.rewardDots.getZJTaskRewardHint(10),
      gd.rewardDots.getAllZJTaskRewardHint(),
      gd.rewardDots.txdyHint,
    ];
  };
  // Task 1 is first finished, which lights only `txdyHint`. Once it is handed in, the row of task
  // 2 decides: chapter 10 with `rewardflag` 1. When task 2 itself arrives, the hint ends.
  expect(hintAt(1, 3)).toEqual([false, false, true]);
  expect(hintAt(1, 4)).toEqual([true, true, false]);
  expect(hintAt(2, 2)).toEqual([false, false, false]);
});
