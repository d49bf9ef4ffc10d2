/*
 * Plays the pack windows against a started game with small tables of its own. Each test feeds
 * server messages in with `game.receive`, opens a window, taps it, and checks the parts on screen
 * and the messages sent. Reading `game.sent()` also empties it, so a check sees only what was sent
 * since the last reading.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { Vars } from '#platform/Vars';
import { gd, install, uim } from '#registry';
import { PlatformManager } from '#shell/PlatformManager';
import type { OfferRow } from '#ui/units/offers/OfferRow';
import type { ActivityKaiHuangGift } from './ActivityKaiHuangGift';
import type { ActivityLimitSur2 } from './ActivityLimitSur2';
import type { ActivityDaLuBaoDian, ActivityLimitSur } from './continentPops';

const [SURPRISE, BOOKS, CHAIN, WHILE] = [641, 650, 764, 3501];
const GEM = 71;
const always = { timeType: 3, fixStartTime: 1, fixOverTime: 4_102_416_000, group: 25 };
const pack = (id: number, more: object = {}) => ({
  id,
  index: 1,
  time: 1,
  recharge: id,
  rmb: 6,
  desc: `包${id}`,
  reward: `${GEM}#1`,
  ...more,
});

/**
 * Purchases are keyed by activity and then by pack. Pack 12 has a condition that fails, activity 2
 * has a second pack to fall back on, and the two chain activities have one pack each.
 */
const tables = {
  item: { [GEM]: { 0: GEM, 1: 3, 2: '玉' } },
  recharge: Object.fromEntries([11, 12, 21, 22, 31, 41].map((id) => [id, { id, rmb: 6 }])),
  activitys: {
    1: { id: 1, ...always, showType: 650 },
    2: { id: 2, ...always, showType: 550, param: '1#甲地' },
    420001: { id: 420001, ...always, nextAct: 420002 },
    420002: { id: 420002, ...always },
  },
  purchase: {
    1: { 11: pack(11), 12: pack(12, { condition: FAILS }) },
    2: { 21: pack(21), 22: pack(22) },
    420001: { 31: pack(31) },
    420002: { 41: pack(41, { rmb: 30 }) },
  },
  timeGifg: {
    12: { id: 12, group: 3, number: 1, overtime: 100, giftname: '甲', rechargeid: 11 },
    20: { id: 20, group: 4, number: 2, overtime: 100, giftname: '乙', rechargeid: 12 },
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  install({ PlatformManager });
  gd.serv.servertime = Date.UTC(2026, 1, 14);
  Vars.payType = 2;
});
afterEach(() => game.end());

/**
 * Tells the game that each of these packs has been bought once.
 */
const bought = (...ids: number[]) =>
  game.receive(
    39011,
    ids.map((cfgId) => ({ cfgId, state: 0, count: 1 })),
  );
const tapBuy = (offer: OfferRow) => game.tap(offer.btn_buy!);

it('sells the packs of the handbook one at a time, and tells what is missing for one', () => {
  const window = game.open<ActivityDaLuBaoDian>(BOOKS);
  tapBuy(window.offer);
  expect(game.sent().at(-1)).toEqual([44009, 11]);
  bought(11);
  expect([window.offer.img_sold?.visible, window.tabs.dataProvider?.length]).toEqual([true, 2]);
  game.tap(window.tabs.rowOf(1)!);
  tapBuy(window.offer);
  // The condition of pack 12 fails, so the tap sends nothing and gives one notice.
  expect([game.sent(), game.data.notices.length]).toEqual([[], 1]);
  uim.hide(BOOKS);
  // Pack 11 kept its tab while the window stood open; the list is made anew at the next opening
  // and leaves it out.
  expect(game.open<ActivityDaLuBaoDian>(BOOKS).tabs.dataProvider?.source.map(({ key }) => key)).toEqual([12]);
});

it('offers what is left of a surprise, not what is sold out', () => {
  // Bought before the opening, so the window has to pass over pack 21 and take 22.
  bought(21);
  const window = game.open<ActivityLimitSur>(SURPRISE);
  expect([window.offer.data?.key, window.txt_land.text]).toEqual([22, '甲地']);
});

it('leads from one pack of a chain to the next', () => {
  const now = serverNow() / 1000;
  game.receive(
    4037,
    [420001, 420002].map((activityId) => ({ activityId, beginTime: now - 1, endTime: now + 99 })),
  );
  const window = game.open<ActivityKaiHuangGift>(CHAIN);
  expect(window.offer.data?.key).toBe(31);
  const pays = () => {
    game.tap(window.offer.btn_buy);
    return game.sent().length;
  };
  expect(pays()).toBe(1);
  bought(31);
  expect(window.offer.data?.key).toBe(41);
  // A second tap in a hurry was meant for the pack that stood there.
  const paid = [400, 600].map((wait) => {
    game.stage.step(wait);
    return pays();
  });
  expect(paid).toEqual([0, 1]);
  // With both bought, the last pack stays on show as sold, and no time is shown because none of it
  // is left to buy.
  bought(31, 41);
  expect([window.offer.img_sold?.visible, window.txt_time.visible]).toEqual([true, false]);
});

it('shows gifts for a while until their end, and closes without any', () => {
  const gifts = (...records: number[][]) =>
    game.receive(
      276001,
      records.map(([configId, count, time]) => ({ configId, count, time })),
    );
  const now = Math.floor(serverNow() / 1000);
  // Gift 12 is used up, 1 of 1. Gift 20 has 1 of 2 left and began 90 seconds ago out of 100, so
  // the window opens on its group 4 with 10 seconds to go.
  gifts([12, 1, now], [20, 1, now - 90]);
  const window = game.open<ActivityLimitSur2>(WHILE);
  expect([window.groups.chosen, window.offer.data?.left, textsOf(window.txt_rinfo)]).toEqual([
    4,
    1,
    [expect.stringContaining('10秒')],
  ]);
  // Eleven seconds outlast the ten that were left.
  game.stage.step(11_000);
  expect([window.txt_rinfo.text, window.offer.btn_buy?.visible]).toEqual(['本礼包已结束', false]);
  uim.hide(WHILE);
  gifts([12, 1, now]);
  // Empties the sent messages, so that the check below sees only what the opening itself sends.
  game.sent();
  uim.show(WHILE);
  expect([uim.getUI(WHILE), game.sent()]).toEqual([null, [[276002]]]);
});
