/*
 * Checks which packets affordable() picks as vouchers and the counts of the day change, with three
 * packets that cost 1, 5 and 2 of the same voucher.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { gd } from '#registry';
import { affordable } from './HongBaoPop';

let game: Game;
afterEach(() => game.end());

it('all that vouchers pay for is exchanged at once, up to the numbers of the day', async () => {
  const packet = (id: number, price: number, singleCount: number) => {
    return { id, cost: `60#${price}`, reward: '2#1', singleCount, recoveryCount: 4 };
  };
  const wuxianhongbao = { 1: packet(1, 1, 2), 2: packet(2, 5, 1), 3: packet(3, 2, 3) };
  game = await startGame({ tables: { wuxianhongbao, item: { 60: { 1: 3 } } } });
  // The number used stands both for the packets of the day and for those of packet 1.
  const held = (count: number, used = 0) => {
    fillBag({ itemId: 60, count });
    const state = { recycleCount: used, rewardCount: 0, rechargeCount: 0, moneyCount: 0 };
    game.receive(292003, { ...state, singleCountBeanList: [{ key: 1, value: used }] });
    return affordable();
  };
  // With 99 vouchers the limit of 4 a day cuts the third packet to one. Once 2 are used, packet 1
  // is used up and the day has room for two more.
  expect([held(0), held(3), held(6), held(99), held(99, 2)]).toEqual([
    [],
    [1, 1],
    [1, 1, 3, 3],
    [1, 1, 2, 3],
    [2, 3],
  ]);
  expect(gd.wuxianhongbao.getRecycleCount()).toBe(4);
});
