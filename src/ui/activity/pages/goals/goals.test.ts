/*
 * Tests how claims for days, stages, weeks and online time follow from server data. Each test
 * starts a game on the small tables below, feeds updates straight into the gd stores as the
 * server's messages would, and compares what the claim functions or a real page make of them. The
 * game is kept in a shared variable so that it can be ended after each test.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { ladderDays, rechargeDays } from '#data/activity/dayClaims';
import { currentStage } from '#data/activity/stages';
import { weekPrizes } from '#data/activity/weekClaims';
import { cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { OnlinePairPage } from '#ui/activity/pages/gifts/OnlineGiftsPage';

const [GROUP, LADDER, STAGES, WEEK, ONLINE] = [1, 1, 2, 3, 4];
const [AHEAD, READY, CLAIMED] = [0, 1, 2];

const goal = (id: number, number: number, more: object = {}) => ({
  id,
  goal: number,
  type: 1,
  index: number,
  ...more,
});
const plain = {
  conditions: '',
  count: 0,
  showReward: '',
  extraReward: '',
  goalShow: '{s}',
  link: '',
  special: 0,
};
const activity = { group: GROUP, name: '', description: '', param: '', timeType: 0, showType: 0 };
/**
 * Makes two days in a row: days(3, 7) gives days 3 and 4, both of type 7.
 */
const days = (from: number, type = 0) =>
  Object.fromEntries(
    [0, 1].map((i) => [from + i, { id: from + i, day: from + i, day2: from + i, money: 1, type }]),
  );
const prize = (id: number, showgroup: number) => ({
  id,
  activityid: LADDER,
  showgroup,
  sequence: id,
  collection: id,
  showcondition: '',
});
const gift = (id: number, times: number, extraCondition = '') => ({
  id,
  actType: ONLINE,
  times,
  extraCondition,
  reward: '',
});
/**
 * Every table the tests rely on is here. Stage goals 10 and 20 have a showCount of 10 and 30, so
 * the second stage is 20 long, and prizes 1 and 2 form one group, 3 and 4 the next.
 */
const tables = {
  activitys: Object.fromEntries(
    [LADDER, STAGES, WEEK, ONLINE].map((id) => [
      id,
      { ...activity, id, activityType: id === WEEK ? 460_007 : 1 },
    ]),
  ),
  activitygoals: {
    [STAGES]: [10, 20].map((count, i) => ({ ...plain, ...goal(STAGES, count, { showgroup: 1 + i }) })),
    [WEEK]: [{ ...plain, ...goal(WEEK, 600, { type: 3, spReward: '1#1;2#1', spConditon: '5;6' }) }],
  },
  goals: { 10: { id: 10, showCount: 10 }, 20: { id: 20, showCount: 30 } },
  conditions: {
    5: { id: 5, conditionType: 1, conditionParam: '99' },
    6: { id: 6, conditionType: 1, conditionParam: '1' },
  },
  activityMillion: { [LADDER]: { 1: days(1), 2: days(3, 7) } },
  daysrewards: Object.fromEntries([1, 2, 3, 4].map((id) => [id, prize(id, id > 2 ? 2 : 1)])),
  global: { 46049: { value: '9' }, 46050: { value: '9' } },
  onlineTime: { 1: gift(1, 60), 2: gift(2, 120), 3: gift(3, 60, '5') },
};

let game: Game;
afterEach(() => game.end());

/**
 * Reports goals of one activity as the server would; the goal type is 1 unless a fourth number is
 * given.
 */
const beans = (
  activityId: number,
  ...goals: [goal: number, now: number, rewardState: number, goalType?: number][]
) =>
  gd.activity.updateActivity({
    groupId: GROUP,
    activityList: [
      {
        activityId,
        goalBean: goals.map(([number, now, rewardState, goalType = 1]) => ({
          goal: number,
          goalType,
          now,
          rewardState,
          rewardState2: 0,
          total: 0,
          leftCount: 0,
        })),
      },
    ],
  });

it('shows the days of the ladder and of recharges group by group', async () => {
  game = await startGame({ tables });
  const shown = (...alreadyRewardList: number[]) => {
    gd.recharged.updateMillionMoney({ activityId: LADDER, bean: [], alreadyRewardList });
    return ladderDays(LADDER).map(({ day }) => day);
  };
  // Days 1 and 2 stay until both are taken, then 3 and 4 follow. With everything taken the last
  // group remains.
  expect([shown(), shown(1), shown(1, 2), shown(1, 2, 3, 4)]).toEqual([
    [1, 2],
    [1, 2],
    [3, 4],
    [3, 4],
  ]);
  const counted = (day: number, ...leijiRewardList: number[]) => {
    gd.recharged.updateLeichongLibaoInfo({ activityID: LADDER, dailyRewardList: [], leijiRewardList, day });
    return rechargeDays();
  };
  // Days count within the group shown: with prizes 1 and 2 taken, day 3 is 3 - 2 = 1, and day 4 is
  // 2.
  expect([counted(0), counted(1), counted(3, 1, 2), counted(4, 1, 2, 3, 4)]).toEqual([0, 1, 1, 2]);
});

it('counts a stage from the end of the one before', async () => {
  game = await startGame({ tables });
  beans(STAGES, [10, 10, READY], [20, 15, AHEAD]);
  expect(currentStage(STAGES)).toMatchObject({ key: 1, claims: [{ now: 10, target: 10 }] });
  beans(STAGES, [10, 10, CLAIMED], [20, 15, AHEAD]);
  // The second goal stands at 15 in all, of which 10 belong to the stage before, leaving 5 of 30 -
  // 10 = 20.
  expect(currentStage(STAGES)).toMatchObject({ key: 2, claims: [{ now: 5, target: 20 }] });
  beans(STAGES, [10, 10, CLAIMED], [20, 30, CLAIMED]);
  // After the last stage is claimed it stays on show, full, instead of giving way to nothing.
  expect(currentStage(STAGES)).toMatchObject({ key: 2, claims: [{ now: 20, target: 20 }] });
});

it('gives the great prize whose condition holds', async () => {
  game = await startGame({ tables });
  // Level 10 meets condition 6, which asks for 1, but not condition 5, which asks for 99, so the
  // second prize is expected.
  gd.player.level = 10;
  beans(WEEK, [600, 300, AHEAD, 3]);
  // The goal of 600 and the 300 reached come out divided by 100, as 6 and 3.
  expect(weekPrizes(cm.activitys[WEEK]!)).toMatchObject([{ reward: '2#1', title: '6', now: 3, target: 6 }]);
});

it('lets a gift for time online be taken as soon as its time has come, and leads payers on', async () => {
  game = await startGame({ tables });
  gd.player.level = 10;
  const page = game.stage.add(new OnlinePairPage());
  page.show(new UIData(cm.activitys[ONLINE]!));
  // 50 of the 60 seconds of the first gift have passed, so the page should speak of 10 more.
  gd.feasts.updateOnlineTime({ activityId: ONLINE, onlineTime: 50, rewardCfgIds: [] });
  game.stage.settle();
  expect(textsOf(page)).toEqual(
    expect.arrayContaining(['暂未达成', '距离下次领奖还需在线10秒', '充值金额不足100元']),
  );
  // 10.5 seconds carry the count past 60 with no new message from the server.
  game.stage.step(10_500);
  game.stage.settle();
  expect(textsOf(page)).toContain('可领取');
  // Empties the record of sent messages, so that the check below sees only what the tap sends.
  game.sent();
  game.tap(page.free.btn!.btn);
  expect(game.sent()).toEqual([[4151, 1]]);
});
