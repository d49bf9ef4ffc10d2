/*
 * Plays the payment windows in a test game with small tables of its own. A test calls `start`
 * first, which sets the shared `game` that `afterEach` ends; then it feeds server messages with
 * `game.receive`, taps, and compares what the client sent. `game.sent()` hands over the messages
 * since its last call, so a bare call throws away those of the opening. Where a button is tapped
 * again, the stage is stepped forward first, since taps that follow too closely are swallowed.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { textsOf } from '../../../../tests/harness/texts';
import { Capability } from '#logic/Capability';
import { Vars } from '#platform/Vars';
import { gd, install, uim } from '#registry';
import { PlatformManager } from '#shell/PlatformManager';
import type { CardsPage } from './CardsPage';
import type { NewLingLongTouZiDailyReward } from './DailyFloorsPop';
import type { FreeVipPage } from './FreeVipPage';
import type { FreeVipPop } from './FreeVipPop';
import type { MengZhuLingPop } from './MengZhuLingPop';
import type { PlanPage } from './PlanPage';
import type { NewLingLongTouZiPop } from './PlanPop';
import { giftOf, isFirst, products } from './products';
import type { RechargePage } from './RechargePage';
import type { StorePop } from '../shop/StorePop';
import type { TerminalPop } from './TerminalPop';
import type { ValueCardsPage } from './ValueCardsPage';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import type { OfferRow } from '#ui/units/offers/OfferRow';
import { serverNow } from '#logic/time/server';

const [MALL, MEMBERSHIP, PRIVILEGES, PLAN, DAILY, APP] = [520, 244, 237, 356, 358, 566];
const TOWER = 703;
const [STONE, MEDAL, TOKEN, PLAN_ID] = [61, 62, 63, 6702];

const product = { type: 1, chongzhileixing: 1, rechargetype: '1', rmb: 6, yuanbao: 60 };
/**
 * Each level asks for its own number of medals and has three gifts of one, two and three stones,
 * so a mix-up of the gifts would show in the count.
 */
const level = (id: number, more: object = {}) => ({
  id,
  lv: id,
  title: `会员${id}`,
  des: '甲<br>乙',
  item: MEDAL,
  showNum: 2,
  freeGift: `${STONE}#1`,
  payGift: `${STONE}#2`,
  costGift: `${STONE}#3`,
  ...more,
});
const step = (id: number, rounds: number) => ({
  id,
  activityId: PLAN_ID,
  rounds,
  task: id,
  type: 1,
  reward: `${STONE}#1`,
  zhanlingReward: `${STONE}#2`,
});
/**
 * Two steps in the first round and one in the second, so the plan has a page to turn to.
 */
const steps = [step(1, 1), step(2, 1), step(3, 2)];
/**
 * The rows differ just where a test looks. Of the products, 2 fails its condition, 3 is on the
 * other list, 4 waits for the purchase of 5, and 6 has a type that isn't listed. Of the privilege
 * cards, 1 costs stones, 2 fails its condition, and 3 and 4 cost one and two tokens.
 */
const tables = {
  item: {
    [STONE]: { 0: STONE, 1: 3, 19: 'stone' },
    [MEDAL]: { 0: MEDAL, 1: 3, 19: 'medal' },
    [TOKEN]: { 0: TOKEN, 1: 3, 19: 'token', 21: 444 },
  },
  box: { 501: { items: `${STONE}-1` }, 502: { items: `${STONE}-2` }, 503: { items: `${STONE}-3` } },
  global: { 31301: { value: '7#1' }, 43237: { value: '0#109#110' }, 46301: { value: `${STONE}#1` } },
  recharge: {
    1: { id: 1, ...product },
    2: { id: 2, ...product, condition: FAILS },
    3: { id: 3, ...product, rechargetype: '2' },
    4: { id: 4, ...product, preId: 5, rechargetype: '2' },
    6: { id: 6, ...product, type: 0 },
    109: { id: 109, rmb: 98 },
    322: { id: 322, rmb: 68 },
  },
  freevip: { 1: level(1), 2: level(2), 3: level(3), 4: level(4) },
  mengzhuling: {
    1: { id: 1, name: '甲', desc: '一<br>二|三', cost: `${STONE}#2` },
    2: { id: 2, name: '乙', desc: '一', condition: FAILS },
    3: { id: 3, name: '丙', desc: '一', cost: `${TOKEN}#1` },
    4: { id: 4, name: '丁', desc: '一', cost: `${TOKEN}#2` },
  },
  valuecardrewardCfg: {
    321: { rechargeid: 321, actId: 18, type: 1, money: 30 },
    322: { rechargeid: 322, actId: 19, type: 2, money: 68 },
  },
  valuecardCfg: { 1: { 1: { id: 1001, actId: 18, rate: `${STONE}#1` }, 2: { id: 1002, actId: 18 } } },
  activitys: { [PLAN_ID]: { id: PLAN_ID, showType: 42004 } },
  linglongtouzi: Object.fromEntries(steps.map((row) => [row.id, row])),
  task: Object.fromEntries(steps.map(({ id }) => [id, { id, goals: `${id}` }])),
  goals: { 1: { id: 1, count: 5 }, 2: { id: 2, count: 10 }, 3: { id: 3, count: 20 } },
  tongtian: Object.fromEntries(
    Array.from({ length: 100 }, (_, i) => [100_001 + i, { id: 100_001 + i, type: 1, num: i + 1 }]),
  ),
};

let game: Game;
afterEach(() => game.end());
/**
 * The device is chosen at the start, since `mobile` goes into `startGame`. The platform and the
 * way to pay are set after it.
 */
const start = async (mobile = false) => {
  game = await startGame({ tables, mobile });
  install({ PlatformManager });
  Object.assign(Vars, { platform: '1', payType: 2 });
};
/**
 * Tells the client its purchases, as the server does; each entry has the product, how often it was
 * bought and the gifts recorded for it.
 */
const buys = (bean: object[]) => game.receive(39109, { openServerDay: 3, bean });

it('lets players choose their privilege where their tokens are too few for all', async () => {
  await start();
  fillBag({ itemId: TOKEN, count: 2 });
  // Cards 3 and 4 cost 1 + 2 = 3 tokens together. Two tokens don't cover both, so the window opens
  // for a choice.
  gd.using.useItem({ itemId: TOKEN });
  expect(uim.getUI(PRIVILEGES)).not.toBeNull();
  game.sent();
  fillBag({ itemId: TOKEN, count: 3 });
  gd.using.useItem({ itemId: TOKEN });
  // With three tokens nothing is left to choose: both cards are activated at once, and only their
  // numbers are compared.
  expect(game.sent().map(([, card]) => card)).toEqual([3, 4]);
});

it('lists the products of the operator, and those that a dearer purchase has opened', async () => {
  await start();
  const ids = (list: string) => products(list).map(({ key }) => key);
  expect([ids('1'), ids('2')]).toEqual([[1], [3]]);
  // Product 5 has no row of its own here; its purchase alone opens product 4, which then stands on
  // both lists although its row names list 2.
  buys([{ rechargeId: 5, count: 1, rewardInfo: [] }]);
  expect([ids('1'), ids('2')]).toEqual([
    [1, 4],
    [3, 4],
  ]);
});

// `box` is the number of stones expected, which tells the boxes apart: 501 holds one, 502 holds
// two and 503 three. Undefined means that no gift is shown.
it.each([
  { gifts: '1#0#501#1|3#2#502#3', count: 3, keys: [501, 502], box: 2 },
  { gifts: '1#0#501#1|3#2#502#3', count: 4, keys: [501, 502], box: undefined },
  { gifts: '3#1#501#0|3#5#502#9', count: 2, keys: [501, 502], box: 2 },
  { gifts: '1#0#501#1', count: 0, keys: [], box: undefined },
])('gives $box after $count purchases with the gifts $gifts', async ({ gifts, count, keys, box }) => {
  await start();
  gd.serv.openDay = 3;
  // The gifts are put into a copy of the row, so the shared tables stay as they are for the next
  // case.
  const row = { ...products('1')[0]!.row, newGift: gifts };
  const one = { ...products('1')[0]!, row };
  // Before the server has told of purchases no gift is shown, whatever the row says.
  expect(giftOf(one)).toBeUndefined();
  buys([{ rechargeId: 1, count, rewardInfo: keys.map((key) => ({ key, value: 1 })) }]);
  // A product that the server lists with a count of 0 still counts as a first purchase.
  expect([giftOf(one)?.cells[0]?.count, isFirst(one)]).toEqual([box, count === 0]);
});

it('orders a product once, and again after the purchase', async () => {
  await start();
  // The recharge page is the tab at index 1 of the mall.
  const { list } = game.open<StorePop>(MALL, of(null, 1)).page as RechargePage;
  game.sent();
  const tap = () => game.tap(list.rowOf(0)!);
  tap();
  tap();
  // Two taps in a row make one order. Other messages may go out as well, so only the orders are
  // compared.
  expect(game.sent().filter(([id]) => id === 44009)).toEqual([[44009, 1]]);
  buys([{ rechargeId: 1, count: 1, rewardInfo: [] }]);
  tap();
  // The purchase has freed the product, but a tap right after the others still does nothing; after
  // the step the same tap orders again.
  expect(game.sent()).toEqual([]);
  game.stage.step(500);
  tap();
  expect(game.sent().filter(([id]) => id === 44009)).toEqual([[44009, 1]]);
});

/**
 * Sets the membership: the level, its progress, and the levels whose free and paid gifts were
 * already taken.
 */
const member = (cfgId: number, exp = 0, free: number[] = [], paid: number[] = []) =>
  game.receive(267002, { cfgId, exp, freeVipFreeGift: free, freeVipPayGift: paid });

it('gives the reward of a membership level to members only', async () => {
  await start();
  member(2, 0, [1]);
  const page = game.open<FreeVipPop>(MEMBERSHIP, of(null, 1)).page as FreeVipPage;
  game.sent();
  // The page opens on level 2, the current one, whose free gift is still to be had as only that of
  // level 1 was taken.
  expect([page.tabs.chosen, page.flags.dataProvider?.length]).toEqual([2, 2]);
  game.tap(page.reward.btn!);
  expect([game.sent(), game.data.notices]).toEqual([[], ['没有会员特权，无法领取']]);
  // Replaces the store's own check, so that the player passes for a member; the repeated message
  // then makes the page draw itself anew.
  gd.countData.checkUseTeQuanCard = () => true;
  member(2, 0, [1]);
  game.stage.step(400);
  game.tap(page.reward.btn!);
  expect(game.sent()).toEqual([[267005, 2]]);
});

it('activates the next level by itself once, then at a tap', async () => {
  await start();
  member(1, 1, [1], [1]);
  const page = game.open<FreeVipPop>(MEMBERSHIP, of(null, 1)).page as FreeVipPage;
  game.tap(page.tabs.rowOf(1)!);
  game.sent();
  // One of two is filled in already.
  expect(textsOf(page.deal)).toContain('0/1');
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([[267003]]);
  // The same full progress arrives twice, yet the activation goes out once: the second news must
  // not repeat it.
  for (let news = 0; news < 2; news++) {
    member(1, 2, [1], [1]);
    game.stage.settle();
  }
  expect(game.sent()).toEqual([[267004]]);
  // The automatic attempt doesn't use up the button: a tap sends the activation again.
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([[267004]]);
  // The level's gift stands in the button's place now: a double tap doesn't buy it.
  fillBag({ itemId: STONE, count: 3 });
  // Reaching level 2 swaps the button for the gift. The three stones filled in above are exactly
  // its price.
  member(2, 0, [1], [1]);
  game.stage.settle();
  // Taps, then returns just what that tap has sent.
  const buy = () => (game.tap(page.gift.btn_buy!), game.sent());
  expect(buy()).toEqual([]);
  game.stage.step(500);
  expect(buy()).toEqual([[267006, 2]]);
});

it('activates a card whose item is held, and leads to the recharge page for others', async () => {
  await start();
  fillBag({ itemId: STONE, count: 2 });
  const { list } = game.open<MengZhuLingPop>(PRIVILEGES).page as CardsPage;
  game.sent();
  expect(textsOf(list.rowOf(0)!)).toEqual(expect.arrayContaining(['激活']));
  // The rows are cast because their type doesn't show the inner button that is tapped here.
  const buttons = [0, 1, 2].map((i) => (list.rowOf(i) as unknown as { deal: { btn: never } }).deal.btn);
  game.tap(buttons[0]!);
  expect(game.sent()).toEqual([[231003, 1]]);
  // Nobody pays for what he can't have yet.
  game.tap(buttons[1]!);
  expect(uim.getUI(MALL)).toBeNull();
  // Card 3 costs a token and none is held, so its button opens the mall on the recharge tab
  // instead of activating.
  game.tap(buttons[2]!);
  expect((uim.getUI(MALL) as StorePop).currSelectRadioIndex).toBe(1);

  // What is only lent says for how long.
  const lentUntil = (seconds: number) => {
    // The end is given in seconds of server time, while `serverNow` counts milliseconds. An end
    // 600 seconds ahead reads as ten minutes; one that has passed leaves no such line.
    const time = Math.floor(serverNow() / 1000) + seconds;
    game.receive(231002, { beanList: [{ cid: 1, time, reward: 0, firstReward: 0 }], cid: 0 });
    return textsOf(list.rowOf(0)!).filter((text) => text.startsWith('试用'));
  };
  expect([lentUntil(600), lentUntil(-600)]).toEqual([['试用还剩10分0秒'], []]);
});

function tower(floor: number, bought: number[], free: number[] = [], receive = 0): void {
  const rewardList: number[] = [];
  // Floor 12 becomes 100012, but floor 0 stays 0, as there is no row for a tower not yet climbed.
  game.receive(235004, { type: 1, configId: floor && 100_000 + floor, receive, rewardList });
  // Only task 1 is in state 3, whatever the floor; `bought` holds the rounds whose paid rewards
  // were bought.
  game.receive(102029, {
    activityId: PLAN_ID,
    senior: false,
    freeRewardList: free,
    rewardList,
    round: 1,
    hide: false,
    seniorList: bought.map((key) => ({ key, value: 1 })),
    taskBean: steps.map(({ task }) => ({
      taskId: task,
      state: task === 1 ? 3 : 1,
      goalDataList: [{ goalId: task, curCount: floor }],
    })),
  });
}

it('opens the plan of a tower on the round with rewards, and claims both of a bought one', async () => {
  await start();
  tower(12, [1]);
  const page = game.open<NewLingLongTouZiPop>(PLAN).page as PlanPage;
  expect([page.txt_round.text, page.btn_right.visible, page.deal.btn.label]).toEqual([
    '第1轮',
    true,
    '已激活',
  ]);
  game.sent();
  const button = (page.list.rowOf(0) as unknown as { btn: never }).btn;
  game.tap(button);
  // One tap claims twice for step 1: the free reward with 0 and the paid one with 1.
  expect(game.sent()).toEqual([
    [4278, 1, 0],
    [4278, 1, 1],
  ]);
  game.tap(page.btn_right);
  expect([page.txt_round.text, page.btn_right.visible]).toEqual(['第2轮', false]);
  game.stage.step(500);
  // Step 3 asks for 20 floors and 12 are climbed, so its button closes the plan and opens the
  // tower.
  game.tap((page.list.rowOf(0) as unknown as { btn: never }).btn);
  expect([!!uim.getUI(PLAN), !!uim.getUI(TOWER)], 'a floor ahead leads to the tower').toEqual([false, true]);
});

// `words` holds one text for each of the first two rows, in their order. The last two cases differ
// only in `receive`, which turns the offer to claim into the stamp.
it.each([
  { floor: 0, receive: 0, words: ['暂未到达', '暂未到达'] },
  { floor: 75, receive: 0, words: ['已通关', '领取'] },
  { floor: 75, receive: 1, words: ['已通关', 'stamp_claimed'] },
])('tells at floor $floor what a day gives', async ({ floor, receive, words }) => {
  await start();
  tower(floor, [], [], receive);
  const { list } = game.open<NewLingLongTouZiDailyReward>(DAILY);
  expect(words.map((word, i) => textsOf(list.rowOf(i)!).includes(word))).toEqual([true, true]);
});

it.each([
  { mobile: false, state: 1, sent: [], notice: '扫码下载,登录领取丰厚奖励!' },
  { mobile: true, state: 1, sent: [[1020]], notice: undefined },
  { mobile: true, state: 0, sent: [], notice: '状态异常,请联系客服!' },
])('hands out the reward for the app on phones alone', async ({ mobile, state, sent, notice }) => {
  await start(mobile);
  // The state is written straight into the store before the window opens, so the first drawing
  // already has it.
  gd.hostGifts.sdState = state;
  const page = game.open<TerminalPop>(APP).page as unknown as { btn_get: never };
  game.tap(page.btn_get);
  expect([game.sent(), game.data.notices[0], Capability.mobileUI]).toEqual([sent, notice, mobile]);
});

it('sells value cards, and gives the reward of the day that the server counts', async () => {
  await start();
  const { list, free, grp_all } = game.open<FreeVipPop>(MEMBERSHIP, of(null, 0)).page as ValueCardsPage;
  // The server's times are in seconds, so the records below are built from a clock in seconds too.
  const now = Math.floor(serverNow() / 1000);
  const row = (place: number) => list.rowOf(place) as unknown as { offer: OfferRow; day: ClaimView };
  game.receive(4244, {
    dayFreeGiftCount: 1,
    valueCarBean: [
      // Yesterday evening: the second day begins tonight.
      { type: 1, beginTime: now - 50_000, endTime: now + 99, reward: [] },
      { type: 2, beginTime: now - 99, endTime: now - 9, reward: [] },
    ],
  });
  // Clears the messages of the opening, so that only those of the two taps remain.
  game.sent();
  game.tap(row(0).day.btn!);
  game.tap(row(1).offer.btn_buy!);
  // Card 1 was bought 50,000 seconds ago, not yet 14 hours, so reward 1001 of its first day is
  // claimed, not 1002. Card 2 ended 9 seconds ago and counts as not bought: it can be ordered
  // again, and the offer for all cards stays in view.
  expect([game.sent(), free.data?.state, grp_all.visible]).toEqual([
    [
      [4242, 1001, 18],
      [44009, 322],
    ],
    'claimed',
    true,
  ]);
});
