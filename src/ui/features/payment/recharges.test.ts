/*
 * Starts a game on small tables of its own, feeds it what a server would tell, and checks the rows
 * of two recharge windows and the messages that a tap sends. A test first awaits the start, which
 * sets the game that the later steps and the clean-up share. Activity states go in through one
 * helper, which also lets the stage settle, so the windows can be checked right after it.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import type { ClaimList } from '#ui/units/claims/ClaimList';
import { ActivityTimeUtil, gd, uim } from '#registry';
import type { ActivityRechargePop } from './ActivityRechargePop';
import type { ActivityXianShiJingXi } from './ActivityXianShiJingXi';

const [REWARDS, SURPRISE] = [3503, 561];
const [FEEDBACK, TODAY, LAST] = [17001, 55001, 55002];
const activity = { timeType: 3, description: '' };
const goal = (id: number, amount: number) => ({ id, goal: amount, type: 7, showReward: '', goalShow: '' });
const gift = (id: number, sequence: number, more: object = {}) => ({
  id,
  sequence,
  money: 600,
  startTime: 1,
  overTime: 9,
  reward: '',
  ...more,
});
/**
 * Gift 11 shares sequence 1 with gift 12 but ends on day 1, so on day 3 the first place belongs to
 * 12.
 */
const tables = {
  activitys: {
    [FEEDBACK]: { ...activity, id: FEEDBACK, name: '累充', group: 68, showType: 531, activityType: 19858 },
    [TODAY]: { ...activity, id: TODAY, name: '惊喜', group: 25, showType: 550, activityType: 55001 },
    [LAST]: { ...activity, id: LAST, name: '惊喜', group: 25, showType: 550, activityType: 55001 },
  },
  activitygoals: {
    [FEEDBACK]: [goal(FEEDBACK, 3000), goal(FEEDBACK, 600)],
    [TODAY]: [goal(TODAY, 68)],
    [LAST]: [goal(LAST, 128)],
  },
  dailypay: {
    11: gift(11, 1, { money: 0, overTime: 1 }),
    12: gift(12, 1, { money: 0 }),
    13: gift(13, 2),
    14: gift(14, 3),
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * Groups the flat tuples by activity: two tuples with different ids become two activities with one
 * goal apiece. The total is set to the goal itself.
 */
function tell(groupId: number, goals: [id: number, goal: number, now: number, state: number][]): void {
  const activityList = [...new Set(goals.map(([id]) => id))].map((activityId) => ({
    activityId,
    goalBean: goals
      .filter(([id]) => id === activityId)
      .map(([, amount, now, rewardState]) => ({
        goal: amount,
        goalType: 7,
        now,
        total: amount,
        leftCount: 0,
        rewardState,
        rewardState2: 0,
      })),
  }));
  gd.activity.updateActivity({ groupId, activityList });
  game.stage.settle();
}

async function start(): Promise<void> {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
}

it("finds the state of a day's gift by its place in the day", async () => {
  await start();
  gd.serv.openDay = 3;
  const window = game.open<ActivityRechargePop>(REWARDS, of(null, 1));
  // State 2 goes to sequence 1 and state 1 to sequence 2. The ids 90 and 91 match no gift in the
  // tables, so a state can be found by its place alone.
  const infos = [2, 1].map((state, i) => ({ cfgId: 90 + i, sequence: i + 1, state }));
  gd.recharge.setDayPayInfo({ infos, dayTotalRecharge: 600, lifeTotalRecharge: 6 });
  game.stage.settle();
  const { list } = window.page as unknown as { list: ClaimList };
  expect(list.dataProvider!.source.map(({ key, state }) => [key, state])).toEqual([
    ['day gift 13', 'ready'],
    ['day gift 12', 'claimed'],
  ]);
  // Empties the record of sent messages, so that the check below sees the tap's message and not
  // those of the opening.
  game.sent();
  game.tap((list.rowOf(0) as ClaimView).btn!);
  expect(game.sent()).toEqual([[39005, 13]]);
});

it('pays the one surprise by its goal, and closes once the last one is taken', async () => {
  await start();
  const window = game.open<ActivityXianShiJingXi>(SURPRISE, of(null, TODAY));
  tell(25, [
    [TODAY, 68, 68, 1],
    [LAST, 128, 68, 0],
  ]);
  game.sent();
  game.tap(window.claim.btn!);
  expect(game.sent()).toEqual([[4001, TODAY, 7, 68, 1]]);
  // Both goals now stand at state 2, taken, which leaves the window nothing to pay.
  tell(25, [
    [TODAY, 68, 68, 2],
    [LAST, 128, 128, 2],
  ]);
  expect(uim.getUI(SURPRISE)).toBeFalsy();
});
