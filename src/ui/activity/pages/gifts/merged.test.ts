/*
 * Runs the merged gifts page in a started game with a login and a recharge activity of three goals
 * each, and checks which goal each card shows. The helpers feed in goal states or the time of the
 * last reward, let the stage settle, and read the goal number from the end of each claim's key.
 * The steps share one page, so each builds on the data told before it.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { DAY_MS } from '#logic/time/server';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import { MergedGiftsPage } from './MergedGiftsPage';

const [COMING, PAYING] = [5001, 5002];
const activity = { group: 5, timeType: 3, activityType: 222, description: '' };
const goals = (id: number) => [1, 2, 3].map((goal) => ({ id, goal, type: 1, showReward: '', goalShow: '' }));
/**
 * The login activity names the recharge one in showGroup, which brings the second card onto the
 * page.
 */
const tables = {
  activitys: {
    [COMING]: { ...activity, id: COMING, name: '登录', showType: 19824, showGroup: `${PAYING}` },
    [PAYING]: { ...activity, id: PAYING, name: '充值', showType: 2 },
  },
  activitygoals: { [COMING]: goals(COMING), [PAYING]: goals(PAYING) },
};

let game: Game;
afterEach(() => game.end());

/** The states of an activity's goals, all of them come to their second day. */
const beans = (activityId: number, states: number[]) => ({
  activityId,
  goalBean: states.map((rewardState, i) => ({
    goal: i + 1,
    goalType: 1,
    now: Math.min(2, i + 1),
    total: i + 1,
    leftCount: 0,
    rewardState,
    rewardState2: 0,
  })),
});

it('offers the day that is next, for recharges only from the day after the last reward on', async () => {
  game = await startGame({ tables });
  // Both activities have to count as running, or the page would leave their cards out.
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  // Today begins at day 20, against which the days given to takenOn are measured.
  gd.serv.curZeroTime = 20 * DAY_MS;
  const page = game.stage.add(new MergedGiftsPage());
  page.show(new UIData(cm.activitys[COMING]!));
  const keys = () => {
    game.stage.settle();
    return page.list.dataProvider!.source.map((claim) => (claim as { key: string }).key.split(' ').at(-1));
  };
  const tell = (coming: number[], paying: number[]) => {
    gd.activity.updateActivity({ groupId: 5, activityList: [beans(COMING, coming), beans(PAYING, paying)] });
    return keys();
  };
  const takenOn = (day: number) => {
    // The time is told in seconds, hence the division.
    gd.openings.updateActOverTime({ activityId: PAYING, time: (day * DAY_MS) / 1000 });
    return keys();
  };
  // Opening asks for a time once, for the recharge activity and not for login.
  expect(game.sent()).toEqual([[4233, PAYING]]);
  expect(tell([2, 2, 0], [2, 0, 0])).toEqual(['2', '1']);
  // A reward taken today holds the card at goal 1; taken yesterday or a week ago, it lets goal 2
  // come.
  expect([takenOn(20), takenOn(19), takenOn(13)]).toEqual([
    ['2', '1'],
    ['2', '2'],
    ['2', '2'],
  ]);
  // With all three recharge goals taken, the last one stays.
  expect(tell([2, 2, 0], [2, 2, 2])).toEqual(['2', '3']);
  // A goal in state 1 is ready and wins over progress: login goes back to day 1.
  expect(tell([1, 2, 0], [2, 1, 0])).toEqual(['1', '2']);
  const paying = page.list.rowOf(1) as ClaimView;
  expect(textsOf(paying)).toContain('领取');
});
