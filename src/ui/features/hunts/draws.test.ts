/*
 * Plays ring hunts and a recharge wheel from the tap to the lit prize. Each test opens a page in
 * the hub, feeds in the server's answers by message number and moves the clock by hand.
 * `game.sent()` returns what was sent since its last call and so empties the record; a bare call
 * drops messages that the next check must not count.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { gd, ncm } from '#registry';
import type { PrizeCell } from '#ui/units/draws/PrizeCell';
import type { ActivityPop } from '#ui/activity/hubs/ActivityPop';
import type { RingHunt } from './RingHunt';
import type { RechargeWheel } from './pages/RechargeWheel';

const [HUB, GROUP, LANTERN] = [536, 1, 2101];
const [GLORY, LUCKY, SPECIAL, WHEEL] = [603, 103704, 103701, 100004];

/**
 * One number serves as id, showType and activityType, so the same constant keys the tables, opens
 * the page and stands in the messages.
 */
const row = (type: number) => ({
  id: type,
  showType: type,
  activityType: type,
  group: GROUP,
  name: `活动${type}`,
  index: type,
});
/** Twenty prizes; the last two are the same. */
const prizes = Object.fromEntries(
  Array.from({ length: 20 }, (_, i) => [
    i + 1,
    { id: i + 1, itemId: `${Math.min(i, 18) + 1}#1`, num: i ? 0 : 50 },
  ]),
);
/**
 * Keyed by the number of draws. The 4138 request for ten ends in 2, like the id here, while 11011
 * carries the 10 itself.
 */
const costs = { 1: { id: 1, cost: `${LANTERN}#1` }, 10: { id: 2, cost: `${LANTERN}#10` } };
const ways = [{ cost: `${LANTERN}#1` }, { cost: `${LANTERN}#10` }];
const tables = {
  item: Object.fromEntries(
    [...Array(20).keys(), LANTERN].map((id) => [id, { 1: 3, 2: `物${id}`, 19: `item${id}` }]),
  ),
  activitys: Object.fromEntries([GLORY, LUCKY, SPECIAL, WHEEL].map((type) => [type, row(type)])),
  treasuryReward: { [GLORY]: prizes, [LUCKY]: prizes, [SPECIAL]: prizes },
  treasuryCost: { [GLORY]: costs, [LUCKY]: costs, [SPECIAL]: costs },
  fortreasureCost: { [LUCKY]: ways },
  fuliwheel: { [WHEEL]: Object.fromEntries([...Array(8).keys()].map((i) => [i, { item: `${i + 1}#1` }])) },
};

let game: Game;
afterEach(() => game.end());

async function open<Page>(id: number): Promise<Page> {
  game = await startGame({ tables });
  fillBag({ itemId: LANTERN, count: 30 });
  const hub = game.open<ActivityPop>(HUB, of(null, GROUP, id));
  game.sent();
  return hub.board.page as Page;
}

/**
 * Keys come in the order of the board, not of the finds: a result of [5, 3] reads as [3, 5].
 */
const wonOn = ({ board }: Pick<RingHunt, 'board'>): number[] =>
  board.prizes.flatMap(({ key }, i) => ((board.rowOf(i) as PrizeCell).won ? key : []));

const found = (activityId: number, ...items: number[]) => ({
  activityId,
  huntCount: 0,
  item: items.map((itemId) => ({ itemId, count: 1 })),
});

// Three taps give one request, since the page waits for its answer. The new count of 12 is held
// back from the bar until the last prize is lit, and the report 4139 goes out then, not at the
// first stop.
it('a hunt asks once, leads the light to each prize and reports it', async () => {
  const page = await open<RingHunt>(GLORY);
  gd.xunbao.XunBaoShowEff = true;
  // Finds wait already.
  gd.huntStorage.xunbaoRecycleFlag = true;
  game.sent();
  game.tap(page.btn_ten.btn);
  game.tap(page.btn_ten.btn);
  game.tap(page.btn_one.btn);
  expect(game.sent()).toEqual([[4138, GLORY, 2]]);

  game.receive(4142, { groupCounts: [{ group: 1, count: 12 }], waBaoCount: 12, rewardId: [4, 8] });
  expect([page.btn_one.btn.enabled, page.bar.value]).toEqual([false, 0]);
  // Two rounds and seven steps, then the stop.
  game.stage.step(4700);
  expect(wonOn(page)).toEqual([]);
  game.stage.step(200);
  // The light stops on 8 first, though the answer names 4 before it.
  expect(wonOn(page)).toEqual([8]);
  expect(game.sent()).toEqual([]);
  game.stage.step(6000);
  expect([wonOn(page), page.bar.value]).toEqual([[4, 8], 12]);
  expect(game.sent()).toEqual([[4139, GLORY, 1]]);
  game.tap(page.btn_one.btn);
  expect(game.sent()).toEqual([[4138, GLORY, 1]]);
});

it('whoever leaves in the middle of a hunt has seen it, and a tick ends it at once', async () => {
  const page = await open<RingHunt>(GLORY);
  gd.xunbao.XunBaoShowEff = true;
  const draw = { groupCounts: [], waBaoCount: 1, rewardId: [5, 3] };
  // Somebody else's result.
  game.receive(4142, draw);
  // Nothing was asked yet, so the answer changes nothing; the same answer counts after the tap.
  expect(wonOn(page)).toEqual([]);
  game.tap(page.btn_one.btn);
  game.receive(4142, draw);
  game.stage.step(1000);
  game.tap(page.check_skip);
  expect(wonOn(page)).toEqual([3, 5]);
  // A double tap is none for another draw.
  game.stage.step(400);
  game.tap(page.check_skip);
  game.tap(page.btn_one.btn);
  game.receive(4142, draw);
  game.stage.step(1000);
  // Drops the request and the first hunt's report, so that the one report below belongs to the
  // hunt that was left midway.
  game.sent();
  game.uim.hide(HUB);
  game.stage.step(20_000);
  expect(game.sent()).toEqual([[4139, GLORY, 1]]);
});

it('of two equal prizes the lucky hunt lights the first, the special one the last', async () => {
  const lucky = await open<RingHunt>(LUCKY);
  game.tap(lucky.btn_ten.btn);
  game.receive(11012, found(SPECIAL, 3));
  expect(wonOn(lucky)).toEqual([]);
  // Prizes 19 and 20 both hold item 19, and the first is lit. Item 777 is no prize here and lights
  // nothing.
  game.receive(11012, found(LUCKY, 19, 777));
  expect(wonOn(lucky)).toEqual([19]);
  expect(game.sent().filter(([id]) => id === 11011 || id === 4139)).toEqual([
    [11011, LUCKY, 10],
    [4139, LUCKY, 1],
  ]);
  // `open` puts a new game into `game`, and `afterEach` ends just that one, so the first must end
  // here.
  game.end();
  const special = await open<RingHunt>(SPECIAL);
  game.tap(special.btn_one.btn);
  game.receive(11012, found(SPECIAL, 19));
  expect(wonOn(special)).toEqual([20]);
});

it('what a hunt brings beside the prizes of the ring is told, too', async () => {
  const page = await open<RingHunt>(LUCKY);
  const told = vi.spyOn(ncm, 'show');
  game.tap(page.btn_one.btn);
  game.receive(11012, found(LUCKY, 3, LANTERN));
  // One call with both lines: the lantern lies on no place of the ring, yet it is told with the
  // prize.
  expect(told.mock.calls).toEqual([
    [[expect.stringContaining('物3'), expect.stringContaining(`物${LANTERN}`)]],
  ]);
});

it('a wheel stops on the prize that the server names, and stamps it then', async () => {
  const page = await open<RechargeWheel>(WHEEL);
  const state = { activityId: WHEEL, canDrawCount: 2, extraRechargeCount: 648, alreadyExtractIndex: [1] };
  const blank = { roundTimes: 0, totalRound: 1, reward: [] };
  game.receive(4087, { ...blank, ...state, thisIndex: -1 });
  const stamped = () => page.wheel.board.prizes.flatMap(({ key, taken }) => (taken ? key : []));
  // The recharge is counted in hundredths: 648 is shown as 6.48.
  expect([page.txt_num.text, page.txt_desc.text]).toEqual(['2', expect.stringContaining('6.48元')]);
  game.tap(page.btn_go);
  game.tap(page.btn_go);
  expect(game.sent()).toEqual([[4088, WHEEL]]);
  game.receive(4087, { ...blank, ...state, canDrawCount: 1, alreadyExtractIndex: [1, 7], thisIndex: 7 });
  game.stage.step(2900);
  // The new state is in, but the old stamp and count stay until the wheel stops, or they would
  // give the prize away.
  expect([stamped(), page.txt_num.text]).toEqual([[1], '2']);
  game.stage.step(200);
  // Eight prizes take 45 degrees each; the middle of place 7 is 7 × 45 + 22.5 = 337.5.
  expect([stamped(), page.txt_num.text, page.wheel.needle]).toEqual([[1, 7], '1', 337.5]);
});
