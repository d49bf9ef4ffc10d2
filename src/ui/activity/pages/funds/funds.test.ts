/*
 * Checks funds, goals and event shops through the activity hub: a test opens a page, feeds it
 * server messages, taps, and compares what is sent or told. The tables give each kind of page an
 * activity of its own, and a fresh game starts before each test. Small helpers build table rows,
 * open pages and fill shops.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { of } from '../../../../../tests/harness/opening';
import { textsOf } from '../../../../../tests/harness/texts';
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import { DAY_MS, serverNow } from '#logic/time/server';
import { Vars } from '#platform/Vars';
import { cm, gd, install } from '#registry';
import { PlatformManager } from '#shell/PlatformManager';
import type { ActivityPop } from '#ui/activity/hubs/ActivityPop';
import type { BlessingPage, CoinPacksPage } from '#ui/activity/pages/offers/CoinPacksPage';
import type { EventShopPage } from '#ui/activity/pages/offers/EventShopPage';
import type { FundPage } from './FundPage';
import { GoalFundPage } from './GoalFundPage';
import type { SurprisePart } from '#ui/activity/pages/goals/GoalsPart';
import type { HostPage } from '#ui/activity/pages/HostPage';

const HUB = 536;
const [COIN, GEM, MAP] = [2, 61, 248];
/**
 * Both times are in seconds and lie far on either side of the clock set below, so these activities
 * are running.
 */
const always = { timeType: 3, fixStartTime: 1, fixOverTime: 4_102_416_000, group: 1 };
/**
 * Makes a pair of id and row for Object.fromEntries. The group serves as the recharge id too, so
 * group 1 costs 30 and group 2 costs 68.
 */
const fund = (id: number, activityId: number, group: number, limit: number, more: object = {}) => [
  id,
  { id, activityId, group, limit, reward: `${GEM}#1`, recharge: group, ...more },
];
/**
 * Sells one gem for 50 coins unless more overrides it; without a singleLimit the goods have no
 * limit.
 */
const goods = (id: number, sellId: number, more: object = {}) => [
  id,
  { id, sellId, index: id, itemId: `${GEM}#1`, count: 1, moneyType: COIN, price: '50', ...more },
];
const tables = {
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, [GEM]: { 0: GEM, 1: 3, 2: '玉' }, [MAP]: { 0: MAP, 1: 3 } },
  recharge: { 1: { id: 1, rmb: 30 }, 2: { id: 2, rmb: 68 } },
  activitys: {
    1: { id: 1, ...always, showType: 42008, index: 1 },
    2: { id: 2, ...always, showType: 70001, index: 2 },
    700001: { id: 700001, ...always, showType: 70001, index: 3 },
    4: { id: 4, ...always, showType: 880002, index: 4, param: `91#${COIN}` },
    5: { id: 5, ...always, showType: 147, index: 5, param: '921' },
    7: { id: 7, ...always, showType: 42005, index: 7, link: '2#1002' },
    8: { id: 8, ...always, showType: 42003, index: 8 },
    9: {
      id: 9,
      timeType: 1,
      startTime: 1,
      overTime: 2,
      group: 1,
      showType: 100202,
      activityType: 1002,
      index: 9,
    },
    6: { id: 6, ...always, showType: 1, index: 6, param: '931#932&933' },
  },
  touzinew: Object.fromEntries([
    fund(11, 1, 1, 1),
    fund(12, 1, 1, 3),
    fund(21, 1, 2, 1, { superBonus: `${GEM}#9` }),
    fund(71, 7, 1, 1),
    fund(72, 7, 1, 1, { CollectionCondition: 9 }),
    fund(81, 8, 1, 1, { freegift: `${GEM}#5` }),
  ]),
  activitytouzi: { 9: [{ id: 9, day: 1, reward: `${GEM}#1`, recharge: 1, activityType: 1 }] },
  activitygoals: { 9: [{ id: 9, type: 1, goal: 1, goalShow: '' }] },
  conditions: { 9: { id: 9, conditionType: 1, conditionParam: '99', txt: '拥有神将' } },
  goals: { 5: { id: 5, showCount: 3, count: 3 } },
  xianshijingxi: {
    31: { id: 31, activityId: 700001, showgroup: 1, goal: 5, showReward: `${GEM}#1`, showAim: '挖' },
    32: { id: 32, activityId: 700001, showgroup: 1, goal: 5, showReward: `${GEM}#1`, showAim: '再挖' },
  },
  store: Object.fromEntries([
    goods(911, 91, { singleLimit: '2#1' }),
    goods(912, 91, { singleLimit: '1#1' }),
    goods(921, 92, { singleLimit: '1#5', integral: 2 }),
    goods(931, 93, { singleLimit: '1#1' }),
    goods(932, 93, { singleLimit: '1#1' }),
    goods(933, 93),
  ]),
  activityBenediction: Object.fromEntries(
    [1, 3, 5].map((gear) => [gear, { id: gear, activityId: 5, gear, show: `${GEM}#${gear}` }]),
  ),
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  install({ PlatformManager, ActivityTimeUtil });
  // The clock is in milliseconds, and the month counts from zero.
  gd.serv.servertime = Date.UTC(2026, 1, 14, 12);
  Vars.payType = 2;
});
afterEach(() => game.end());

/**
 * Opens the hub on the tab of an activity and gives the page inside it. The type is only asserted,
 * so the caller must name the one that fits the id.
 */
function open<Page>(id: number): Page {
  const { page } = game.open<ActivityPop>(HUB, of(null, 1, id)).board;
  // Reading the sent messages empties them, so tests see only what they cause after opening.
  game.sent();
  return page as Page;
}
const button = (row: unknown): Container => (row as { btn: Container }).btn;

it('sells a fund part by part, gives its days, and its prize when all are bought', () => {
  // However long it has been on offer, its days begin with the purchase.
  gd.touziData.getDataByActidAndGroup(1, 1);
  gd.serv.servertime += 3 * DAY_MS;
  const page = open<FundPage>(1);
  const buy = () => game.tap(page.offer.btn_buy!);
  // Of group 1, the row with limit 1 promises its reward at once, and the one with limit 3
  // doesn't.
  const promised = [0, 1].map((i) => textsOf(page.list.rowOf(i)!).join().includes('投资即领'));
  expect(promised).toEqual([true, false]);
  buy();
  // The reward can't be claimed before the server confirms the purchase, so only the order is
  // sent.
  game.tap(button(page.list.rowOf(0)));
  expect(game.sent()).toEqual([[44009, 1]]);
  // One day ago in seconds: enough for the row with limit 1, too early for limit 3.
  const day = Math.floor(serverNow() / 1000) - 86_400;
  const beans = (...groups: number[]) => groups.map((group) => ({ group, day, day2: day, rewardList: [] }));
  game.receive(4275, { activityID: 1, bigReward: false, beanList: beans(1) });
  expect([0, 1].map((i) => textsOf(button(page.list.rowOf(i))))).toEqual([['领取奖励'], ['未达成']]);
  game.stage.step(400);
  game.tap(button(page.list.rowOf(0)));
  // Only group 1 is bought so far, so the prize answers with a notice; it is sent for once group 2
  // is there as well.
  game.tap(page.prize.btn!);
  expect([game.sent(), game.data.notices]).toEqual([[[4274, 11]], ['完成所有投资后可领取奖励']]);
  game.receive(4275, { activityID: 1, bigReward: false, beanList: beans(1, 2) });
  game.stage.step(400);
  game.tap(page.prize.btn!);
  expect(game.sent()).toEqual([[4306, 1]]);
});

// Activity 9 is over by its times, so its page shows up only after the server says that it was
// bought.
it('gives the days of an investment when nobody can invest any more', () => {
  gd.serv.openDay = 5;
  expect(open(9)).not.toBeInstanceOf(GoalFundPage);
  game.receive(4071, [{ activityId: 9, buy: true }]);
  // One goal, reached and not yet drawn.
  const day = { goal: 1, goalType: 1, now: 1, total: 1, leftCount: 0, rewardState: 1, rewardState2: 0 };
  game.receive(4004, { groupId: 1, activityList: [{ activityId: 9, goalBean: [day] }] });
  const page = open<GoalFundPage>(9);
  game.tap(button(page.list.rowOf(0)));
  expect(game.sent()).toEqual([[4001, 9, 1, 1, 1]]);
});

// Fund 72 carries condition 9, whose text replaces the usual one and whose button leads to the
// heroes; fund 71 has none and offers the investment.
it('leads to the pets that a fund asks for, and remembers that it was seen', () => {
  gd.kept.setClientStringDatasExt([]);
  // The hub is opened directly here, because the helper would throw away the message that the page
  // was seen.
  const { page } = game.open<ActivityPop>(HUB, of(null, 1, 7)).board as unknown as { page: FundPage };
  expect(game.sent()).toContainEqual([8087, 1, '1']);
  const rows = [0, 1].map((i) => textsOf(page.list.rowOf(i)!));
  expect(rows).toEqual([
    expect.arrayContaining(['开通即可领取', '立即投资']),
    expect.arrayContaining(['拥有神将', '查看神将']),
  ]);
});

// The prize stays hidden until the free gift is counted for activity 8, and then claims row 81,
// which holds the gift.
it('adds a gift to the fund of the month', () => {
  const page = open<FundPage>(8);
  expect(page.prize.visible).toBe(false);
  gd.touziData.freeCount[8] = true;
  // Changing freeCount alone redraws nothing; the notification does, once the stage has settled.
  gd.touziData.sendNotif(765);
  game.stage.settle();
  game.tap(page.prize.btn!);
  expect(game.sent()).toEqual([[4276, 81]]);
});

// Nothing is bought here, so the tap must end in a notice and no message.
it('gives no day of a fund that is bought as a whole before it is', () => {
  const page = open<FundPage>(8);
  game.tap(button(page.list.rowOf(0)));
  expect([game.sent(), game.data.notices]).toEqual([[], ['请激活投资后领取']]);
});

it('sells no fund when the time to buy it is over', () => {
  const page = open<FundPage>(1);
  // Shortens the time on offer while the page is open, so the offer must vanish and the list empty
  // on the next notification.
  Object.assign(cm.activitys[1]!, { showtime: 86_400, startTime: 1 });
  gd.serv.openDay = 9;
  gd.touziData.sendNotif(765);
  game.stage.settle();
  expect([page.offer.visible, page.list.dataProvider?.length]).toEqual([false, 0]);
});

it('digs for the goals of weapons, or claims them', () => {
  // This activity opens inside a host, whose inner page holds the list.
  const host = open<HostPage>(700001);
  const part = host.page as SurprisePart;
  // The count of 9 exceeds the goal of 3 on purpose: the row must show 3/3.
  const task = (taskId: number, state: number) => ({
    taskId,
    state,
    goalDataList: [{ goalId: 5, curCount: 9 }],
    subTaskInfo: undefined,
  });
  game.receive(102033, {
    activityId: 700001,
    group: 0,
    beanList: [task(31, 2), task(32, 3)],
    startTime: 0,
    rewardList: [],
  });
  // Task 32 can be claimed in state 3 and moves to the front, while 31 in state 2 still leads to
  // digging.
  const rows = [0, 1].map((i) => part.groups.list.rowOf(i));
  expect(rows.map((row) => textsOf(row!))).toEqual([
    expect.arrayContaining(['再挖', '3/3', '领取奖励']),
    expect.arrayContaining(['挖', '前往挖宝']),
  ]);
  game.sent();
  game.tap(button(rows[0]));
  expect(game.sent()).toEqual([[4294, 32]]);
  game.stage.step(4000);
  // Ends the activity under the open page: the same button now only tells that it is over.
  Object.assign(cm.activitys[700001]!, { fixOverTime: 2 });
  game.tap(button(rows[0]));
  expect([game.sent(), game.data.notices]).toEqual([[], ['活动已结束']]);
});

/**
 * Reports purchases of a shop. The count fills both the daily and the lifetime number, so it meets
 * either kind of limit.
 */
const stock = (storeClassId: number, bought: Record<number, number>) =>
  game.receive(16003, {
    state: 0,
    nextFreshTime: 0,
    storeClassId,
    storeInfo: Object.entries(bought).map(([storeId, count]) => ({
      storeId: Number(storeId),
      dayBuyNum: count,
      lifeBuyNum: count,
    })),
  });
const keys = (page: CoinPacksPage | EventShopPage) => page.list.dataProvider?.source.map(({ key }) => key);

// Both goods were bought once at a limit of one, yet only 911 with limit kind 2 disappears; 912
// with kind 1 stays in the list.
it('takes from the shop of an event what could be bought once only', () => {
  const page = open<EventShopPage>(4);
  stock(91, { 911: 1, 912: 1 });
  expect([keys(page), page.btn_get.label]).toEqual([[912], '获得灵符']);
});

// In the param, & parts the groups and # the packs within one. With 931 used up, the first group
// offers 932, and the second still has 933.
it('offers of each group of packs the first that is left', () => {
  const page = open<CoinPacksPage>(6);
  stock(93, { 931: 1 });
  expect(keys(page)).toEqual([932, 933]);
});

// At progress 4 with gear 1 already drawn, gear 5 is out of reach, so tapping all three sends only
// gear 3.
it('gives what purchases have reached', () => {
  const page = open<BlessingPage>(5);
  game.receive(4225, { activityId: 5, progress: 4, rewardList: [1] });
  game.sent();
  const gear = (place: number) =>
    game.tap((page.gears.list.rowOf(place) as unknown as { item: Container }).item);
  gear(0);
  gear(1);
  gear(2);
  expect(game.sent()).toEqual([[4223, 5, 3]]);
});
