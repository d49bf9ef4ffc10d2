/*
 * Tests the recharge, login and opening pages in a running game with small tables. Each test opens
 * a page on the row PAGE, feeds news into gd as the server would, lets the stage settle, and then
 * reads texts, list keys or sent messages. The helpers open, tellGoals and keys carry most of that
 * path.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import type { Claim } from '#data/shapes/claims';
import type { View } from '#platform/ui/View';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { UIBase } from '#ui/framework/UIBase';
import { ConsecutivePage } from './ConsecutivePage';
import { DayCyclePage, openCycles } from './DayTotalPage';
import { DayGiftsPage } from '#ui/activity/pages/gifts/DayGiftsPage';
import { FreeRechargePage } from './FreeRechargePage';
import { LoginDayPage, LoginDaysPage, LoginGiftPage } from '#ui/activity/pages/gifts/LoginPages';
import { OpeningGoalsPage } from '#ui/activity/pages/goals/OpeningGoalsPage';

/**
 * PAGE is the row that open hands to each page. Its showGroup names PAYING and MERIT, while LATER
 * shares only its showType.
 */
const [PAGE, PAYING, MERIT, LATER] = [31, 32, 33, 34];
/**
 * Gives an object keyed by id, to be spread into a table. Fields in more win over the defaults.
 */
const activity = (id: number, more: object = {}) => ({
  [id]: { id, name: `活动${id}`, group: 1, timeType: 3, activityType: 222, description: '', ...more },
});
/**
 * Goals count from 1 in the order of the types given, so goals(PAGE, 1, 1, 1, 2) makes goal 4 the
 * only one of type 2.
 */
const goals = (id: number, ...types: number[]) =>
  types.map((type, i) => ({ id, goal: i + 1, type, index: i + 1, showReward: '', goalShow: '' }));
/**
 * The expected texts below rest on these numbers: param 680 appears as 6.8元, and param 100 as the
 * target of the merit gift.
 */
const tables = {
  activitys: {
    ...activity(PAGE, { showType: 223, param: '680', showGroup: `${PAYING}#${MERIT}` }),
    ...activity(PAYING),
    ...activity(MERIT, { param: '100', link: '2#1002' }),
    ...activity(LATER, { showType: 223 }),
  },
  activitygoals: {
    [PAGE]: goals(PAGE, 1, 1, 1, 2).map((goal) => ({ ...goal, extraReward: goal.goal === 1 ? '2#1' : '' })),
    [PAYING]: goals(PAYING, 1, 1, 1),
    [MERIT]: goals(MERIT, 1, 1),
  },
  dailypay: Array.from({ length: 70 }, (_, id) => ({ id, showmoney: id % 5 ? 6 * id : 0, reward: '' })),
  mianfeileichong: [6, 30, 98].map((num, id) => ({ id, activityId: PAGE, num, reward: '', model: '' })),
  kaifumubiao: {
    1: { id: 1, activityId: PAGE, group: 1, groupName: '练级', gerenCount: 5, quanfuCount: 50, link: '2#9' },
    2: { id: 2, activityId: PAGE, group: 1, gerenCount: 5, quanfuCount: 50 },
    3: { id: 3, activityId: PAGE, group: 1001, reward: '2#1&2#2' },
  },
};

let game: Game;
// The tests write into gd and replace its methods, so each gets a new game. The two time checks
// give fixed answers, which keeps the tests free of activity dates.
beforeEach(async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
});
afterEach(() => game.end());

function open<P extends UIBase & View>(Page: new () => P): P {
  const page = game.stage.add(new Page());
  page.show(new UIData(cm.activitys[PAGE]!) as never);
  game.stage.settle();
  // Reading what was sent also empties it, so later expectations see only what the test itself
  // caused.
  game.sent();
  return page;
}

/** The states of goals in their order, each with the state of its second reward. */
function tellGoals(states: Readonly<Record<number, readonly number[]>>, second = 0): void {
  // Types are looked up by place in the tables, so a list must not have more states than the
  // activity has goals. Every goal is told with now 30 and total 1, whatever its state.
  const activityList = Object.entries(states).map(([id, list]) => ({
    activityId: Number(id),
    goalBean: list.map((rewardState, i) => ({
      goal: i + 1,
      goalType: cm.activitygoals[id]![i]!.type,
      now: 30,
      total: 1,
      leftCount: 0,
      rewardState,
      rewardState2: second,
    })),
  }));
  gd.activity.updateActivity({ groupId: 1, activityList });
  game.stage.settle();
}

/**
 * Keeps the last word of each key, which is the number of the gift or goal, in the order shown.
 */
const keys = (list: { dataProvider: { source: readonly unknown[] } | null }) =>
  list.dataProvider!.source.map((claim) => (claim as Claim).key.split(' ').at(-1));

it('opens the next cycle of gifts when all of the last are taken, and shows taken ones last', () => {
  const totals = { dayTotalRecharge: 600, lifeTotalRecharge: 6 };
  const tell = (states: number[]) => {
    gd.recharge.setDayPayInfo({
      ...totals,
      infos: states.map((state, i) => ({ cfgId: 5 + i, sequence: i, state })),
    });
    game.stage.settle();
  };
  expect(openCycles()).toEqual([]);
  const page = open(DayCyclePage);
  // The states belong to ids 5 to 11. Of the cycle 5 to 9 only 6 is still to be taken, so it
  // leads, and 10 and 11 stay hidden.
  tell([2, 1, 2, 2, 2, 1, 0]);
  expect(keys(page.list)).toEqual(['6', '5', '7', '8', '9']);
  // With 5 to 9 all taken, 10 and 11 come in ahead of them.
  tell([2, 2, 2, 2, 2, 1, 0]);
  expect(keys(page.list)).toEqual(['10', '11', '5', '6', '7', '8', '9']);
  // The gifts of another page are told with the same total.
  game.receive(39108, { ...totals, dayTotalRecharge: 900, infos: [{ cfgId: 1, sequence: 1, state: 1 }] });
  game.stage.settle();
  // The total follows the news, 900 becoming 9元, but the seven gifts stay although the message
  // named only gift 1.
  expect([keys(page.list).length, page.txt_recharge.text]).toEqual([7, '今日已充：9元']);
  // Sixty infos reach from id 5 to 64, all taken, and the last of them is expected in cycle 12.
  tell(Array(60).fill(2));
  expect([openCycles().length, openCycles().at(-1)?.cycle]).toEqual([60, 12]);
});

it('turns to a later activity of its kind when the gifts of that have come, to no other', () => {
  const asked: unknown[] = [];
  const page = open(DayGiftsPage);
  // Replaced to catch the request: only the data of notice 134 is kept.
  gd.activity.sendNotif = (id: number, data?: unknown) => {
    if (id === 134) asked.push(data);
  };
  // LATER has the showType of PAGE, MERIT has none, and 7 has no row at all, so just the first may
  // be asked for.
  for (const id of [LATER, MERIT, 7]) page.update(72, id);
  expect(asked).toEqual([{ actid: LATER }]);
});

it('opens free recharges on the step that was reached, and claims only what there is', () => {
  const page = open(FreeRechargePage);
  const tell = (recharge: number, reward: number[]) => {
    gd.recharged.updateFreeRechargeServerData({ activityId: PAGE, recharge, reward });
    game.stage.settle();
  };
  // The steps stand at 6, 30 and 98. A sum of 7 passes the first and chooses place 0; 31 passes
  // two and chooses place 1.
  tell(7, []);
  expect(page.tabs.chosen).toBe(0);
  tell(31, []);
  expect(page.tabs.chosen).toBe(1);
  game.tap(page.get.btn);
  // Both steps that 31 reaches are now taken, so the second tap must bring the notice and send
  // nothing.
  tell(31, [0, 1]);
  game.tap(page.get.btn);
  expect([game.sent(), game.data.notices]).toEqual([[[4346, PAGE]], ['当前没有可领取的奖励！']]);
  // All three steps are taken: the button goes and the text for the end appears.
  tell(99, [0, 1, 2]);
  expect([page.get.visible, page.txt_max.visible]).toEqual([false, true]);
});

it('counts the days of a run without its last goal', () => {
  const page = open(ConsecutivePage);
  // Four goals are taken or ready, yet three days are counted, because the last goal is left out.
  tellGoals({ [PAGE]: [2, 1, 1, 1] });
  expect([page.txt_paynum.text, page.txt_num.text]).toEqual(['已连充3天', '今日充值：0/6.8元']);
});

it('leads to the next day of logins after a claim, and stays with the day that the player looks at', () => {
  const page = open(LoginDaysPage);
  // Places count from 0: goal 1 is taken and goal 2 ready, so place 1 is chosen.
  tellGoals({ [PAGE]: [2, 1, 0, 0] });
  expect(page.days.chosen).toBe(1);
  game.tap(page.days.rowOf(3)!);
  // The states of PAGE are the same as before, so news of another activity must not move the
  // player away from place 3.
  tellGoals({ [PAYING]: [1, 1, 1], [PAGE]: [2, 1, 0, 0] });
  expect(page.days.chosen).toBe(3);
  // Goal 2 has now been claimed, which moves the choice on to place 2.
  tellGoals({ [PAGE]: [2, 2, 0, 0] });
  expect(page.days.chosen).toBe(2);
});

it.each([
  ['再次领奖', 0, []],
  ['立即领取', 1, [[4232, PAGE, 1, 1, 1]]],
])('offers a second reward of the day: %s', (label, second, sent) => {
  const page = open(LoginDayPage);
  tellGoals({ [PAGE]: [2, 0, 0, 0] }, second);
  const { btn } = page.day as unknown as {
    btn: { btn: View & { label: string }; btn_go: View & { label: string } };
  };
  // The state of the second reward decides which button is tapped: at 0 the one that leads to
  // paying, at 1 the one that claims.
  const button = second ? btn.btn : btn.btn_go;
  expect(button.label).toBe(label);
  game.tap(button);
  // Messages are compared only when window 520 did not open.
  const isPaying = !!game.uim.getUI(520);
  expect([isPaying, isPaying ? [] : game.sent()]).toEqual([second === 0, sent]);
});

it('asks when gifts were taken, and shows the next one from the day after on', () => {
  const page = open(LoginGiftPage);
  tellGoals({ [PAGE]: [2, 0, 0, 0], [PAYING]: [2, 0, 0], [MERIT]: [0, 0] });
  gd.activity.sendNotif(136);
  expect(game.sent()).toEqual([
    [4233, PAYING],
    [4233, MERIT],
  ]);
  const shown = () => [page.gift0, page.gift1].map(({ data }) => data?.key.split(' ').at(-1));
  const day = 86_400_000;
  // The day's start is in milliseconds, while the time of taking is told in seconds, hence the
  // division by 1000 below.
  gd.serv.curZeroTime = 20 * day;
  const takenOn = (days: number) => {
    gd.openings.updateActOverTime({ activityId: PAYING, time: (days * day) / 1000 });
    game.stage.settle();
    return shown();
  };
  // The first gift of PAYING, taken on day 20, which is today, still shows; taken on day 19 it
  // gives way to the second. The gift of PAGE stays in both cases.
  expect([takenOn(20), takenOn(19)]).toEqual([
    ['1', '1'],
    ['1', '2'],
  ]);
  // The 30 comes from tellGoals, the 100 from the param of MERIT.
  expect(page.gift2.data?.title).toBe('功勋值:30/100');
});

it('gives goals of the server to who has reached them with everybody', () => {
  const page = open(OpeningGoalsPage);
  const tell = (worldCount: number, reward: number[]) => {
    // Each player count of 9 is past the 5 asked for, so only the count of the whole server, set
    // against 50, decides.
    const info = [1, 2].map((cfgId) => ({ cfgId, roleCount: 9, worldCount }));
    gd.feasts.updateKaiFuMuBiaoData({ info, reward });
    game.stage.settle();
    return page.groups.list.dataProvider!.source.map(({ key, state }) => [key, state]);
  };
  expect(tell(49, [])).toEqual([
    ['opening 1', 'ahead'],
    ['opening 2', 'ahead'],
  ]);
  // With 60 both goals are reached. Goal 1 is already rewarded and moves behind goal 2.
  expect(tell(60, [1])).toEqual([
    ['opening 2', 'ready'],
    ['opening 1', 'claimed'],
  ]);
  expect(page.groups.tabs.dataProvider!.source.map(({ name }) => name)).toEqual(['练  级']);
});
