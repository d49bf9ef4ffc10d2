import { afterEach, expect, it } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ShopPage } from './ShopPage';
import type { StorePop } from './StorePop';

const [MALL, COIN_SHOP, BUY] = [520, 3423, 711];
const [GEMS, COIN, PRIZE, ASKED] = [31, 61, 70, 61029];

const row = { sellId: GEMS, moneyType: COIN, price: '5', itemId: `${PRIZE}#1` };
const tables = {
  item: { [COIN]: { 0: COIN, 1: 3, 2: '铜钱' }, [PRIZE]: { 0: PRIZE, 1: 3, 2: '宝匣' } },
  global: {
    43233: { value: '1#道具&2#许愿&3#宝石' },
    43234: { value: `1##3|2#${FAILS}#61|3##${GEMS}` },
  },
  store: {
    1: { ...row, id: 1, index: 2, showText: '乙' },
    2: { ...row, id: 2, index: 1, showText: '甲' },
    3: { ...row, id: 3, showCondition: FAILS },
    4: { ...row, id: 4, sellId: 60 },
    [ASKED]: { ...row, id: ASKED },
  },
};

let game: Game;
afterEach(() => game.end());

async function open(window: number, ...args: number[]): Promise<ShopPage> {
  game = await startGame({ tables });
  return game.open<StorePop>(window, new UIData(null, ...args)).page as ShopPage;
}
const stock = (storeClassId: number, ...ids: number[]): void =>
  game.receive(16003, {
    state: 0,
    nextFreshTime: 0,
    storeClassId,
    storeInfo: ids.map((storeId) => ({ storeId })),
  });

it.each([
  { option: 1, shop: GEMS, why: 'that was asked for' },
  { option: 7, shop: 3, why: 'that is first, when the one asked for is closed' },
  { option: 5, shop: 3, why: 'that is first, when nothing goes by that number' },
])('opens the mall with the shop $why', async ({ option, shop }) => {
  const { tabs } = await open(MALL, 0, option);
  expect(tabs.dataProvider?.source.map(({ name }) => name)).toEqual(['道具', '宝石']);
  expect([tabs.chosen, game.sent()]).toEqual([shop, expect.arrayContaining([[16002, shop]])]);
});

it('lays out the goods of the shop alone, in their order', async () => {
  const { list } = await open(MALL, 0, 1);
  stock(GEMS, 1, 2, 3);
  stock(3, 4);
  expect(list.dataProvider?.source.map(({ title }) => title)).toEqual(['甲', '乙']);
});

it('leads straight to the purchase that a link asks for, and takes it away when it closes', async () => {
  await open(MALL, 0, ASKED);
  expect(uim.getUI(BUY)?.opd.data).toEqual({ storeId: ASKED, initNum: 1, limitNum: 1 });
  uim.hide(MALL);
  expect(uim.getUI(BUY)).toBeNull();
});

it('shows a shop that is none of the mall without tabs', async () => {
  const { tabs } = await open(COIN_SHOP);
  expect([tabs.visible, game.sent()]).toEqual([false, [[16002, 60]]]);
});
