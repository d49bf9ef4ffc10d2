/*
 * Tests the lucky numbers at set times of day: the order in which the player's own numbers are
 * listed, and the sale with its stock and its closing time.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { gd } from '#registry';
import type { ActivityPop } from '#ui/activity/hubs/ActivityPop';
import type { NumberSale } from './pages/NumberSale';

const [HUB, GROUP, NUMBERS, SALE, SHOP, COIN] = [536, 1, 391, 100008, 72, 2];
const [HOUR, NOON] = [3_600_000, 12 * 3_600_000];
/**
 * The limit is 1000 for all players together; 995 sold leave 5.
 */
const goods = { id: 5, sellId: SHOP, itemId: '1#1&1#2', moneyType: COIN, price: '20', allLimit: '1#1000' };
const tables = {
  item: { 1: { 1: 3, 19: 'thing' }, [COIN]: { 1: 1, 19: 'coin' } },
  store: { 5: goods },
  activitys: {
    [SALE]: { id: SALE, showType: SALE, activityType: SALE, group: GROUP, name: '', index: 1 },
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * Midnight is at 0, so `servertime` is the time of day in milliseconds.
 */
const at = (servertime: number) => startGame({ tables, data: { serv: { servertime, curZeroTime: 0 } } });

it('the numbers that have won stand first in the evening', async () => {
  game = await at(NOON);
  const bigRewardNums = [44, 21, 22, 23, 24, 7].map((num) => ({ num, name: '' }));
  game.receive(4207, { selfNums: [44, 9, 7, 3], bigRewardNums });
  const shown = () => {
    const window = game.open(NUMBERS, of(null, 0)) as unknown as {
      page: { list: { dataProvider: { source: number[] } } };
    };
    // The window is opened anew for each reading, so it must be hidden before the clock is
    // changed.
    return window.page.list.dataProvider.source;
  };
  expect(shown()).toEqual([3, 7, 9, 44]);
  game.uim.hide(NUMBERS);
  gd.serv.servertime = 21 * HOUR;
  // 7 and 44 have won and come first; both parts are sorted upwards. The other winning numbers
  // aren't the player's and stay out.
  expect(shown()).toEqual([7, 44, 3, 9]);
});

it('ten numbers are sold only while ten are left, and a double tap buys one', async () => {
  game = await at(20 * HOUR - 30_000);
  // Enough for ten numbers at 20 each, so it is the stock that closes the second button.
  fillBag({ itemId: COIN, count: 500 });
  const page = game.open<ActivityPop>(HUB, of(null, GROUP, SALE)).board.page as NumberSale;
  gd.store.updateStore({
    storeClassId: SHOP,
    state: 0,
    nextFreshTime: 0,
    storeInfo: [{ storeId: 5, serverDayBuyNum: 995, dayBuyNum: 0 } as never],
  });
  game.stage.step(50);
  const { btn_buyone: one, btn_buyten: ten } = page;
  expect([page.txt_sysl.text, one.btn.enabled, ten.btn.label]).toEqual(['全服剩余数量：5', true, '已售完']);
  game.sent();
  game.tap(one.btn);
  game.tap(one.btn);
  expect(game.sent()).toHaveLength(1);
  expect(page.txt_left.text).toBe('00:00:30');
  // The sale ends at 20:00, half a minute after the start; this step passes it.
  game.stage.step(31_000);
  expect(page.txt_left.text).toBe('已结束');
});
