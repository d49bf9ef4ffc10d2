/*
 * Tests draws whose result must wait for something to be seen: a hammer, a running light, a
 * turning wheel. The tests feed in the server's messages, step the clock to just before and after
 * the moment that matters, and check what is shown and sent. Several leave the page midway, since
 * a prize already won must still be reported while an egg not yet hit must not be opened.
 * `game.sent()` empties its record at each call.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { Notif } from '#data/Notif';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import type { ActivityPop } from '#ui/activity/hubs/ActivityPop';
import type { BargainDrawPop } from './BargainDrawPop';
import type { GoldenEggs } from './pages/GoldenEggs';
import type { LuckyDraw } from './pages/LuckyDraw';
import type { WishPool } from './pages/WishPool';
import type { WishWheel } from './pages/WishWheel';

const [HUB, GROUP, BARGAIN, TICKET] = [536, 1, 407, 950091];
const [EGGS, DRAW, POOL, WHEEL, SALE] = [100040, 43001, 12006, 20004, 100008];
const row = (type: number) => ({
  id: type,
  showType: type,
  activityType: type,
  group: GROUP,
  name: '',
  index: 1,
});
/**
 * Ids and keys count from 1, while `make` gets the place from 0.
 */
const rows = (count: number, make: (i: number) => object) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, { id: i + 1, ...make(i) }]));

/**
 * With openDay 1 the third wish, open from day 2, is left out. The wish wheel's orders run against
 * its ids, so a mix-up of the two would show. Of the ten bargain prizes, the first and the last
 * are both item 1.
 */
const tables = {
  item: { ...rows(30, () => ({ 1: 3, 2: '石头', 19: 'stone' })), [TICKET]: { 1: 3, 19: 'ticket' } },
  activitys: Object.fromEntries([EGGS, DRAW, POOL, WHEEL, SALE].map((type) => [type, row(type)])),
  zajindan: { [EGGS]: [{ id: 71, rewardShow: '1#1&2#1' }, { id: 72 }, { id: 73 }] },
  // Two rounds of two prizes.
  choujiang: rows(4, (i) => ({ activityid: DRAW, round: i < 2 ? 1 : 2, index: i % 2, item: `${i + 1}#1` })),
  choujiangcost: rows(2, (i) => ({ activityid: DRAW, cost: `${TICKET}#${i + 1}` })),
  lfdreamReward: rows(3, (i) => ({ openTime: i < 2 ? '1|9' : '2|9', item: `${i + 1}#1` })),
  actRuyiConfigs: {
    [WHEEL]: {
      1: [0, 1].map((i) => ({ id: i + 1, group: 1, order: 2 - i, reward: `${i + 1}#1`, weight: 50 })),
      2: [{ id: 9, group: 2, order: 1, reward: '3#1', weight: 100 }],
    },
  },
  treasuryReward: { 360006: rows(10, (i) => ({ itemId: `${(i % 9) + 1}#1` })) },
  treasuryCost: { 36006: { 1: { id: 1, cost: `${TICKET}#1` }, 10: { id: 2, cost: `${TICKET}#10` } } },
  global: { 45520: { value: '5' }, 43147: { value: '1000' }, 43148: { value: '5' } },
};

let game: Game;
afterEach(() => game.end());

async function open<Page>(id: number): Promise<Page> {
  game = await startGame({ tables, data: { serv: { openDay: 1 } } });
  fillBag({ itemId: TICKET, count: 30 });
  const hub = game.open<ActivityPop>(HUB, of(null, GROUP, id));
  game.sent();
  return hub.board.page as Page;
}

it('a hammer opens one egg at a time, and none when the player leaves before it comes down', async () => {
  const page = await open<GoldenEggs>(EGGS);
  const state = { activityId: EGGS, rechargeCount: 100, count: 2 };
  const smashed = (...eggs: number[]) =>
    eggs.map((index) => ({ index, reward: [{ itemId: 2, itemCount: 1 }] }));
  game.receive(4247, { ...state, zaJinDanRewardBean: smashed(0) });
  const tap = (egg: number) => game.tap(page.list_eggs.rowOf(egg)!);
  // Egg 0 is open already and does nothing; egg 2 starts the hammer, and egg 1 is refused while it
  // swings.
  tap(0);
  tap(2);
  tap(1);
  expect(game.sent()).toEqual([]);
  game.stage.step(600);
  // The request leaves when the hammer lands. It ends in the egg's place, 2, but carries 72, the
  // id of the second row: one egg was open before.
  expect(game.sent()).toEqual([[4246, EGGS, 72, 2]]);
  game.receive(4247, { ...state, count: 1, zaJinDanRewardBean: smashed(0, 2) });
  tap(1);
  game.uim.hide(HUB);
  // Far longer than a swing, so a hammer that outlived its page would have sent by now.
  game.stage.step(5000);
  expect(game.sent()).toEqual([]);
});

it('the last prize of a round is seen before the next round comes', async () => {
  const page = await open<LuckyDraw>(DRAW);
  // A taken prize shows as its key below zero, so one list tells both the round and the stamps.
  const shown = () => page.board.prizes.map(({ key, taken }) => (taken ? -key : key));
  game.receive(4310, { round: 1, rewardList: [1] });
  game.tap(page.btn_go.btn);
  expect([game.sent(), shown()]).toEqual([[[4311, DRAW]], [-1, 2]]);
  // The state comes before the result.
  game.receive(4310, { round: 2, rewardList: [1, 2] });
  game.receive(4312, { configId: 2 });
  game.stage.step(50);
  // Round 2 is known already, but the board keeps the old stamps, or the prize would be seen
  // before the light reaches it.
  expect(shown()).toEqual([-1, 2]);
  expect(gd.hubs.curRadioSelectedValue).toBeGreaterThan(0);
  game.stage.step(700);
  // The light is done and both prizes are stamped; round 1 stays for a while before prizes 3 and 4
  // replace it.
  expect([gd.hubs.curRadioSelectedValue, shown()]).toEqual([0, [-1, -2]]);
  game.stage.step(1000);
  expect(shown()).toEqual([3, 4]);
});

it('a wish needs a choice, and only what the player wished for flies', async () => {
  const page = await open<WishPool>(POOL);
  const choose = (place: number) => game.tap(page.list.rowOf(place)!);
  // One second short of four hours, hence the 1 in the text. Wish 1 has been made twice, which is
  // the most.
  game.receive(4288, { onlineTime: 4 * 3600 - 1, rewardList: [1, 1] });
  expect([page.list.dataProvider?.length, page.txt_next.text]).toEqual([2, '在线1秒可获得1次许愿次数']);
  choose(0);
  game.tap(page.btn_xy);
  // The refused choice isn't kept: the wish button then asks for one.
  expect(game.data.notices).toEqual(['每种奖励最多许愿两次', '请先选择奖励']);
  choose(1);
  game.tap(page.btn_xy);
  game.tap(page.btn_xy);
  // Two taps send one wish, and it names the id 2, not the place 1.
  expect(game.sent()).toEqual([[4289, 2]]);
  game.receive(4288, { onlineTime: 4 * 3600, rewardList: [1, 1, 2] });
  game.stage.step(50);
  expect(page.list.selectedIndex).toBe(1);
});

it('the prizes of a wish wheel stay while it turns', async () => {
  const page = await open<WishWheel>(WHEEL);
  game.receive(4229, { activityId: WHEEL, residueCount: 1, beans: [] });
  expect(page.wheel.board.prizes.map(({ key }) => key)).toEqual([2, 1]);
  game.tap(page.btn_go);
  game.tap(page.groups.rowOf(1)!);
  // Another group would swap the prizes under the needle, so it is refused until the wheel has
  // stopped.
  expect([game.data.notices, game.sent()]).toEqual([['请等待抽奖完毕'], [[4227, WHEEL, 1]]]);
  game.receive(4230, { activityId: WHEEL, cfgId: 1 });
  game.stage.step(3100);
  // Prize 1 stands at place 1 of two, each half a turn: 180 + 90 = 270. The message 4228 follows
  // the stop.
  expect([page.wheel.needle, game.sent()]).toEqual([270, [[4228, WHEEL]]]);
  game.tap(page.groups.rowOf(1)!);
  game.stage.step(50);
  expect(page.wheel.board.prizes.map(({ key }) => key)).toEqual([9]);
});

it('whoever closes the bargain draw while the light runs gets his prizes, once', async () => {
  game = await startGame({ tables });
  fillBag({ itemId: TICKET, count: 30 });
  // Finds wait already.
  gd.huntStorage.xunbaoRecycleFlag = true;
  const window = game.open<BargainDrawPop>(BARGAIN);
  game.sent();
  const won = (...rewardId: number[]) => ({ groupCounts: [], waBaoCount: 1, rewardId });
  // The two messages that go out once a result has been seen or its window closed.
  const seen = [
    [4139, 360006, 1],
    [11006, 1, Long.Zero, 0, 0, 1],
  ];
  game.tap(window.btn_one.btn);
  game.tap(window.btn_one.btn);
  // The first and the last prize are the same thing.
  game.receive(4142, won(10));
  game.stage.step(15_000);
  const lit = window.board.prizes.flatMap(({ key }, i) =>
    (window.board.rowOf(i) as unknown as { won: boolean }).won ? key : [],
  );
  // The answer names the prize by its key, so 10 is lit although prize 1 holds the same item.
  expect([lit, game.sent()]).toEqual([[10], [[4138, 360006, 1], ...seen]]);
  game.tap(window.btn_ten.btn);
  game.receive(4142, won(1, 2, 3));
  game.stage.step(500);
  // Drops the request for ten; what follows comes from closing the window, and the long step shows
  // that it isn't sent again.
  game.sent();
  uim.hide(BARGAIN);
  game.stage.step(20_000);
  expect(game.sent()).toEqual(seen);
  // Also who has left before the answer.
  game.tap(game.open<BargainDrawPop>(BARGAIN).btn_one.btn);
  uim.hide(BARGAIN);
  game.sent();
  game.receive(4142, won(10));
  game.stage.step(100);
  expect(game.sent()).toEqual(seen);
});

it('the bargain draw counts anew at midnight, also while its window is open', async () => {
  game = await startGame({ tables });
  game.open(BARGAIN);
  // Opening may ask for the count as well; that is dropped, so 4204 below must come from the new
  // day.
  game.sent();
  gd.serv.sendNotif(Notif.NEW_DAY);
  expect(game.sent()).toContainEqual([4204, 360006]);
});

it('lucky numbers that were sold out are on sale again at midnight', async () => {
  await open(SALE);
  gd.serv.sendNotif(Notif.NEW_DAY);
  expect(game.sent()).toContainEqual([16002, 72]);
});
