/*
 * Plays the gift windows in a game started on small tables. Server answers come in through
 * game.receive, time passes through game.stage.step, and the tests look at drawn texts, notices
 * and sent messages. Reading game.sent() also empties it, which is why it is often called just
 * before the tap that matters. The helpers week and tree build the two larger answers, so that a
 * test names only what it changes.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd, install, uim } from '#registry';
import { PlatformManager } from '#shell/PlatformManager';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { EveryDayTargetPop } from './EveryDayTargetPop';
import type { MeritPage } from './MeritPage';
import type { QiRiFengShenPop } from './QiRiFengShenPop';
import type { TiYanKaPop } from './TiYanKaPop';
import type { YaoqianshuPop } from './YaoqianshuPop';
import type { YaoqianshuRewardDialog } from './YaoqianshuRewardDialog';

const [DAILY, SEVEN, TREE, FRUITS, PICKUP, RECYCLE, START] = [598, 610, 745, 746, 758, 755, 3426];
const [COIN, JADE] = [2, 71];

/**
 * The later fields win, so a test level can replace or add any of them.
 */
const level = (lv: number, more: object = {}) => ({
  lv,
  desc: `${lv}级`,
  cost1: `${COIN}#10`,
  cost2: `${JADE}#1`,
  num: 10,
  reward: `${JADE}#1`,
  extraReward: `${JADE}#2`,
  ...more,
});
/**
 * Just enough config for these windows. The third task of the day has a condition that fails, and
 * the third level of the tree has no next one.
 */
const tables = {
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, [JADE]: { 0: JADE, 1: 3, 2: '玉' } },
  global: { 46237: { value: `${JADE}#1` }, 45519: { value: '80' } },
  tipsBox: { 207: { title: '提示', text: '买月卡吗', buttons: '取消#确定' } },
  recharge: { 12: { id: 12, name: '月卡', rmb: 30 } },
  caishen: { 1: { rechargeId: 12, desc: '' } },
  yaoqianshu: { 1: level(1, { nextId: 2 }), 2: level(2, { nextId: 3 }), 3: level(3) },
  qirifengshen: Object.fromEntries(
    [1, 2, 3].map((id) => [id, { id, group: id, data: `第${id}天`, reward: `${JADE}#1` }]),
  ),
  qirifengshen_task: Object.fromEntries([21, 22].map((id) => [id, { id, taskId: id, pic: 'x', group: 2 }])),
  task: Object.fromEntries([21, 22].map((id) => [id, { id, name: `事${id}`, rewards: `${JADE}#1` }])),
  goals: { 5: { id: 5, count: 3 } },
  dailytask: {
    1: { id: 1, count: 2, point: 10, showAim: '甲', showReward: `${JADE}*1`, cost: `${COIN}#5` },
    2: { id: 2, count: 2, point: 10, showAim: '乙', showReward: `${JADE}*1` },
    3: { id: 3, count: 2, showAim: '丙', openConditions: FAILS },
  },
  dailyReward: { 1: { id: 1, type: 1, needPoints: 20, reward: `${JADE}#1` } },
  yupeiDic: { 0: { id: 0, level: 0, nextId: 1, cost: `${JADE}#2` }, 1: { id: 1, level: 1, attr: '1#5' } },
};

let game: Game;
// A new game for each test, since bag, coins and windows would otherwise carry over.
beforeEach(async () => {
  game = await startGame({ tables });
  install({ PlatformManager });
});
afterEach(() => game.end());

/**
 * The cast hides that find may come back empty; a test that needs to know checks for undefined.
 */
const question = (): AlertDialog =>
  game.uim.layer(2001).children.find((view) => view instanceof AlertDialog) as AlertDialog;
/**
 * Counts only what was sent since the last reading, so asking twice gives 0 the second time.
 */
const told = (id: number): number => game.sent().filter(([message]) => message === id).length;

it('gives the gift for beginners once, after four seconds or at a tap', () => {
  game.receive(8095, 0);
  const window = uim.getUI(START) as unknown as { btn_ok: Container };
  expect(told(8096)).toBe(0);
  // The first tick comes at once and shows 4, so the claim follows after four seconds, not five.
  // The second answer starts the count again: 3.5 seconds later it stands at 1, and one more
  // second sends the claim.
  game.stage.step(2000);
  game.receive(8095, 0);
  game.stage.step(3500);
  expect(told(8096)).toBe(0);
  game.stage.step(1000);
  expect(told(8096)).toBe(1);
  // The claim is already under way, so neither the tap nor more time may send another.
  game.tap(window.btn_ok);
  game.stage.step(9000);
  expect(told(8096)).toBe(0);
  // A tap that was meant for it touches nothing behind.
  const behind = uim.layers.hudLayer.addChild(new Rect());
  behind.setSize(uim.stageWidth, uim.stageHeight);
  let taps = 0;
  onTap(behind, () => taps++);
  const place = window.btn_ok.toGlobal({ x: 5, y: 5 });
  // This answer says the gift is taken. The window thanks and closes itself after 1500 ms, which
  // the step of 1600 covers.
  game.receive(8095, 1);
  game.stage.step(1600);
  expect(uim.getUI(START)).toBeNull();
  // Right after the window has gone, a tap at the button's old place is still swallowed; 600 ms
  // later it reaches what lies behind.
  game.tap(place);
  expect(taps).toBe(0);
  game.stage.step(600);
  game.tap(place);
  expect(taps).toBe(1);
});

it('gives the gift for beginners to who closes its window at once, too', () => {
  game.receive(8095, 0);
  // The gift was still on offer, so closing the window claims it.
  uim.closeTopmost();
  expect([uim.getUI(START), told(8096)]).toEqual([null, 1]);
});

it.each([
  [PICKUP, 1, '80%'],
  [RECYCLE, 2, '100%'],
])('tells in window %d what lasts after a trial card', (id, card, share) => {
  // The config holds a single share, 80, which belongs to the pickup card. The other card finds
  // none and falls back to 100.
  expect(game.open<TiYanKaPop>(id, of(card)).txt_bit.text).toBe(share);
});

/**
 * The answer puts the tasks in group 2, which makes the second day today. Task ids count up from
 * 21, and the goal stands at 5 where the config asks for 3.
 */
const week = (states: number[], rewardList: number[] = []) =>
  game.receive(102035, {
    activityId: 491_001,
    activityStartTime: Math.floor(serverNow() / 1000),
    dataList: [
      {
        group: 2,
        taskBeanList: states.map((state, i) => ({
          cfgId: 21 + i,
          taskBean: {
            taskId: 21 + i,
            state,
            goalDataList: [{ goalId: 5, curCount: 5 }],
            subTaskInfo: undefined,
          },
        })),
      },
    ],
    rewardList,
  });

it('shows the tasks of the day alone, and its prize when all are done', () => {
  const { page } = game.open<QiRiFengShenPop>(SEVEN);
  const parts = page as unknown as {
    list: { rowOf(i: number): Container };
    days: { rowOf(i: number): Container };
    big: { btn: Container };
  };
  // State 4 is a task whose reward was taken, state 3 one that is ready. The ready one is listed
  // first, although it came second.
  week([4, 3]);
  game.sent();
  expect(textsOf(parts.list.rowOf(0))).toEqual(expect.arrayContaining(['事22', '5/3', '领取']));
  // The first tab is a past day, the third one still to come, and the prize lacks a task: three
  // notices and no message.
  game.tap(parts.days.rowOf(0));
  game.tap(parts.days.rowOf(2));
  game.tap(parts.big.btn);
  expect([game.data.notices, game.sent()]).toEqual([
    ['该日任务已过期', '该日任务未开启', '任务没有完成，无法领取!'],
    [],
  ]);
  // With both tasks taken, the prize may be claimed for day 2.
  week([4, 4]);
  game.stage.step(400);
  game.tap(parts.big.btn);
  expect(game.sent()).toEqual([[4336, 2]]);
  // A day without tasks counts as 0 of 0 and must not pass for finished, or its dot would light
  // up.
  week([]);
  expect(textsOf(parts.big as unknown as Container)).toContain('0/0');
  expect(gd.task.qiRiFengShenRedHint()).toBe(false);
});

it('leaves a task of the day in its place while the player takes one reward after the other', () => {
  const { page } = game.open<QiRiFengShenPop>(SEVEN);
  const { list } = page as unknown as { list: { rowOf(i: number): Container & { btn: Container } } };
  week([3, 3]);
  game.tap(list.rowOf(0).btn);
  // The first task is now taken, but the second stays in the second row, so that the next tap
  // doesn't miss it. Two seconds later it has moved up.
  week([4, 3]);
  expect(textsOf(list.rowOf(1))).toEqual(expect.arrayContaining(['事22', '领取']));
  game.stage.step(2000);
  expect(textsOf(list.rowOf(0))).toContain('事22');
});

/**
 * By default the free shake is used up, four shakes are left, there is no card, and the tree is at
 * level 2.
 */
const tree = (more: object = {}) =>
  game.receive(254002, {
    totalCount: 5,
    totalFreeCount: 1,
    usedCount: 1,
    usedFreeCount: 1,
    endTime: 0,
    level: 2,
    point: 4,
    reward1: [1],
    reward2: [],
    ...more,
  });

// A free shake shows no price. Ten coins are enough for the first price; with nine the jade is
// asked for, of which the player has none.
it.each([
  { state: { usedFreeCount: 0, usedCount: 0 }, coins: 0, price: [] },
  { state: {}, coins: 10, price: ['10/10'] },
  { state: {}, coins: 9, price: ['0/1'] },
])('asks $price for a shake with $coins coins', ({ state, coins, price }) => {
  gd.bag.coins[COIN] = coins;
  const { page } = game.open<YaoqianshuPop>(TREE);
  tree(state);
  const { deal } = page as unknown as { deal: { price: Container; btn: Container } };
  expect(textsOf(deal.price).filter((text) => text.includes('/'))).toEqual(price);
  game.sent();
  // The second tap falls into the time in which the coins drop, so a single message goes out.
  game.tap(deal.btn);
  game.tap(deal.btn);
  expect(game.sent()).toEqual([[254003]]);
});

it('refuses a shake too many, and sells the month card only after a question', () => {
  const { page } = game.open<YaoqianshuPop>(TREE);
  tree({ usedCount: 5 });
  const { deal, btn_buy } = page as unknown as { deal: { btn: Container }; btn_buy: Container };
  game.sent();
  game.tap(deal.btn);
  expect([game.sent(), game.data.notices]).toEqual([[], ['次数不足']]);
  // The tap alone buys nothing, it only brings up the dialog.
  game.tap(btn_buy);
  expect(question()).toBeDefined();
});

it('opens the second fruits of the tree with the month card', () => {
  const window = game.open<YaoqianshuRewardDialog>(FRUITS);
  const ripe = () =>
    [0, 1, 2].map(
      (i) => (window.list_render.rowOf(i) as unknown as { img_light2: Container }).img_light2.visible,
    );
  tree();
  expect([ripe(), window.btn_buy.label]).toEqual([[false, false, false], '30元激活月卡']);
  // The card is valid for 99 seconds more. The tree has reached level 2, so the extra fruits of
  // the first two levels ripen and those of the third don't.
  tree({ endTime: Math.floor(serverNow() / 1000) + 99 });
  expect([ripe(), window.btn_buy.label]).toEqual([[true, true, false], '30元续费月卡']);
});

it('keeps the tasks of the day where the player sees them until the page opens anew', () => {
  const page = game.open<EveryDayTargetPop>(DAILY, of(null, 0)).page as MeritPage;
  const shown = (done: number) => {
    // A count of 9 is beyond the 2 that a task asks for, so exactly the named task is done.
    const dailyTaskInfoList = [2, 1].map((id) => ({ id, hasDrawCount: id === done ? 9 : 0 }));
    game.receive(56001, { dailyPoint: 20, dailyTaskInfoList, dailyRewardDrawList: [] });
    return page.tasks.dataProvider?.source.map((task) => (task as { key: number }).key);
  };
  // After the first answer task 1 is done and stands last. The second makes task 2 the finished
  // one, yet nothing moves until refr has emptied the list; then the order turns round.
  const places = [shown(1), shown(2)];
  page.refr();
  expect([...places, shown(2)]).toEqual([
    [2, 1],
    [2, 1],
    [1, 2],
  ]);
});

it('lists the tasks of the day, does one for money after a question, and raises the pendant', () => {
  fillBag({ itemId: JADE, count: 2 });
  const page = game.open<EveryDayTargetPop>(DAILY, of(null, 0)).page as MeritPage;
  // Task 3 drops out because of its condition. Task 1 is done with 3 of 2 and goes last, which
  // leaves task 2 in the first row; it has no price, so its second button is hidden.
  const dailyTaskInfoList = [3, 2, 1].map((id) => ({ id, hasDrawCount: id === 1 ? 3 : 0 }));
  game.receive(56001, { dailyPoint: 20, dailyTaskInfoList, dailyRewardDrawList: [] });
  const row = page.tasks.rowOf(0) as unknown as { btn_go1: Container };
  expect(page.tasks.dataProvider?.source.map((task) => (task as { row: { id: number } }).row.id)).toEqual([
    2, 1,
  ]);
  game.sent();
  // The two jade in the bag are just what the pendant's first step costs.
  game.tap(page.step.deal.btn);
  expect([game.sent(), row.btn_go1.visible]).toEqual([[[56008]], false]);
  // Calls what the row's button would call. Agreeing without coins brings a notice and sends
  // nothing; with the five coins of the price the same answer sends the task's id.
  gd.yupeiData.setQuick(1);
  clock.advance(400);
  game.tap(question().btn_agree);
  expect([game.sent(), game.data.notices]).toEqual([[], ['灵符不足']]);
  gd.bag.coins[COIN] = 5;
  gd.yupeiData.setQuick(1);
  clock.advance(400);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[56005, 1]]);
});
