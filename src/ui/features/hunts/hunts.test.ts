/*
 * Checks what surrounds a hunt: paying for it, hunting again from the window of finds, rewards for
 * numbers of hunts, and free digs. Pages of the hub come through `open`, which sets the number of
 * tickets; the daily hunt has a window of its own and is opened directly. Answers are fed in by
 * message number, and `game.sent()` empties its record at each call, so a check sees what was sent
 * since the one before.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { gd, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { ActivityPop } from '#ui/activity/hubs/ActivityPop';
import type { DailyHunt } from './DailyHunt';
import type { DailyHuntPop } from './DailyHuntPop';
import type { FireDig } from './pages/FireDig';
import type { RechargeHunt, RoundHunt } from './pages/PoolHunts';

const [HUB, GROUP, DAILY, TICKET, COIN] = [536, 1, 592, 2101, 2];
const [ROUNDS, RECHARGE, FIRE, ARTS] = [103702, 19994, 280024, 280021];
const row = (type: number) => ({
  id: type,
  showType: type,
  activityType: type,
  group: GROUP,
  name: '',
  index: 1,
});
/**
 * The price is for one ticket in both rows: nine missing tickets cost 9 × 20 = 180, also for a
 * hunt of ten.
 */
const ways = [
  { cost: `${TICKET}#1`, price: `${COIN}#20`, times: 1 },
  { cost: `${TICKET}#10`, price: `${COIN}#20`, times: 10 },
];
/**
 * Pairs for `Object.fromEntries`, which the round test also slices for claimed ids. Nineteen rows
 * make two full rounds of eight and a last one of three.
 */
const counts = Array.from({ length: 19 }, (_, i) => [
  i + 1,
  { id: i + 1, activityId: ROUNDS, index: i, count: i + 1, reward: '1#1' },
]);
const tables = {
  item: Object.fromEntries([1, COIN, TICKET].map((id) => [id, { 1: 3, 2: `物${id}`, 15: 121, 19: 'thing' }])),
  activitys: Object.fromEntries([ROUNDS, RECHARGE, FIRE, ARTS].map((type) => [type, row(type)])),
  fortreasureCost: {
    [ROUNDS]: ways,
    [ARTS]: ways,
    [RECHARGE]: [{ times: 1, amount: 10, limit: 50 }, { times: 10 }],
  },
  countTreasure: Object.fromEntries(counts),
  wabao: {
    [FIRE]: [
      { id: 7, cost: `${COIN}#5`, drawCount: 1, freeTime: 3600 },
      { id: 8, cost: `${COIN}#40`, drawCount: 10 },
    ],
  },
  wabaobox: {
    [FIRE]: [
      { id: 1, isExtra: 1, count: 10 },
      { id: 2, isExtra: 1, count: 50 },
    ],
  },
};

let game: Game;
afterEach(() => game.end());

async function open<Page>(id: number, tickets: number): Promise<Page> {
  game = await startGame({ tables, data: { serv: { servertime: 9e6 } } });
  fillBag({ itemId: TICKET, count: tickets });
  const hub = game.open<ActivityPop>(HUB, of(null, GROUP, id));
  // Finds wait already.
  gd.huntStorage.xunbaoRecycleFlag = true;
  game.sent();
  return hub.board.page as Page;
}

it('what was found can be hunted for again as often as before, however many things came', async () => {
  const page = await open<RoundHunt>(ROUNDS, 30);
  // One hunt that brought two things: the label must say 1, from `huntCount`, and not 2, from the
  // length of the list.
  const found = { activityId: ROUNDS, huntCount: 1, item: [1, 1].map((itemId) => ({ itemId, count: 1 })) };
  game.tap(page.btn_one.btn);
  // Another activity's result is none of this page.
  game.receive(11012, { ...found, activityId: ARTS });
  expect(page.won.visible).toBe(false);
  game.receive(11012, found);
  game.stage.step(500);
  expect([page.won.visible, page.won.btn_again.btn.label]).toEqual([true, '再寻宝1次']);
  expect(page.won.txt_note.text).toBe('都放进寻宝仓库了');
  game.tap(page.won.btn_again.btn);
  // Both requests show up together because nothing emptied the record between the two taps.
  expect(game.sent()).toEqual([
    [11011, ROUNDS, 1],
    [11011, ROUNDS, 1],
  ]);
});

it('a hunt that cannot be paid leads to where its tickets are had, at every tap', async () => {
  const page = await open<RoundHunt>(ROUNDS, 0);
  // The second turn proves that a refused hunt doesn't leave the page waiting for an answer.
  for (let tap = 0; tap < 2; tap++) {
    game.tap(page.btn_one.btn);
    expect(uim.getUI(808)).not.toBeNull();
    game.uim.hide(808);
  }
  expect(game.sent()).toEqual([]);
});

it('rewards for numbers of hunts come in rounds of eight', async () => {
  const page = await open<RoundHunt>(ROUNDS, 0);
  // With all 19 hunts made, the claimed rows decide the round: 7 claimed leave round 1 open, 8
  // lead to round 2. With all 19 claimed the last round stays, showing its rows 17 to 19.
  const show = (claimed: number) => {
    gd.huntCounts.activityXunBaoCountList[ROUNDS] = 19;
    game.receive(4210, {
      activityId: ROUNDS,
      rewardList: counts.slice(0, claimed).map(([id]) => id as number),
    });
    game.stage.step(50);
    return [page.text_round.text, page.track.list.dataProvider?.length];
  };
  expect([show(7), show(8), show(19)]).toEqual([
    ['当前轮次1　最大轮次3', 8],
    ['当前轮次2　最大轮次3', 8],
    ['当前轮次3　最大轮次3', 3],
  ]);
});

it('who has recharged too little for a hunt is led to where he can', async () => {
  const page = await open<RechargeHunt>(RECHARGE, 0);
  // Counted in hundredths: 9500 is 95, and at 10 for each hunt that pays for 9, below the limit of
  // 50. One hunt can be made, ten can't.
  gd.recharge.dayTotalRecharge = 9500;
  gd.recharge.sendNotif(154);
  game.stage.step(50);
  expect(page.text_left_cnt.text).toBe('剩余9次');
  game.tap(page.btn_one.btn);
  // No answer comes to the first hunt; after this time the page takes a tap again.
  game.stage.step(3100);
  game.tap(page.btn_ten.btn);
  const hunts = game.sent().filter(([id]) => id === 11011);
  // The refused ten opens window 520 and closes the hub.
  expect([hunts, !!uim.getUI(520), !!uim.getUI(HUB)]).toEqual([[[11011, RECHARGE, 1]], true, false]);
});

it('who has too few hunts left for as many once more is offered one', async () => {
  const page = await open<RechargeHunt>(RECHARGE, 0);
  // Enough for 17 hunts. Ten are made, so 7 remain: too few for another ten, and the button offers
  // one.
  gd.recharge.dayTotalRecharge = 17_000;
  gd.recharge.sendNotif(154);
  game.stage.step(50);
  game.tap(page.btn_ten.btn);
  // The count of hunts made is set before the result comes, as the label of the button depends on
  // it.
  gd.huntCounts.fuXiXunBaoDailyCount[RECHARGE] = 10;
  game.receive(11012, { activityId: RECHARGE, huntCount: 10, item: [{ itemId: 1, count: 10 }] });
  game.stage.step(400);
  expect(page.won.btn_again.btn.label).toBe('再探索1次');
  game.tap(page.won.btn_again.btn);
  const hunts = game.sent().filter(([id]) => id === 11011);
  expect(hunts.map(([, , times]) => times)).toEqual([10, 1]);
});

it('missing tickets are bought after a question, and as many hunts are made as were asked for', async () => {
  game = await startGame({ tables });
  // One ticket is held and nine are missing; 180 coins pay for exactly those.
  fillBag({ itemId: TICKET, count: 1 }, { itemId: COIN, count: 180 });
  const page = game.open<DailyHuntPop>(DAILY).page as DailyHunt;
  game.sent();
  game.tap(page.btn_ten.btn);
  // The question is the topmost child of its layer.
  const question = uim.layer(2001).children.at(-1) as AlertDialog;
  expect([question.txt_text.text, game.sent()]).toEqual(['还需要9个物2101，是否花费180物2购买9个', []]);
  expect(uim.getUI(808), 'no second way over it').toBeNull();
  game.stage.step(400);
  game.tap(question.btn_agree);
  // The request names the ten hunts that were asked for, not the nine tickets, and no message for
  // buying goes before it.
  expect(game.sent()).toEqual([[11011, ARTS, 10]]);
});

it('who wants no such question hunts at once, and no window lies over what he finds', async () => {
  game = await startGame({ tables });
  fillBag({ itemId: TICKET, count: 1 }, { itemId: COIN, count: 180 });
  // With this flag the same purse leads straight to the request, without the question.
  gd.xunbao.xunbaoTips = true;
  const page = game.open<DailyHuntPop>(DAILY).page as DailyHunt;
  game.sent();
  game.tap(page.btn_ten.btn);
  expect([game.sent(), uim.getUI(808)]).toEqual([[[11011, ARTS, 10]], null]);
});

it('the first dig is free every hour, and equal finds are one', async () => {
  const page = await open<FireDig>(FIRE, 0);
  game.receive(4341, { activityId: FIRE, count: 38, lastFreeTimeBeanList: [] });
  // After 38 digs the box at every 10 is due at 40, the one at 50 later; the nearer gives 2.
  expect([page.txt_leftcnt.text, page.btn_1.btn.label]).toEqual(['保底剩余次数：2', '免费寻宝']);
  game.tap(page.btn_1.btn);
  game.tap(page.btn_2.btn);
  expect(game.sent()).toEqual([[4342, 7]]);
  const itemList = [1, COIN, 1].map((itemId) => ({ itemId, count: 2 }));
  game.receive(4343, { activityId: FIRE, itemList });
  game.stage.step(1000);
  // Item 1 came twice with 2 each and is one cell of 4; the coins keep their 2.
  expect(page.won.list.dataProvider?.source.map((cell) => (cell as { count: number }).count)).toEqual([4, 2]);
});
