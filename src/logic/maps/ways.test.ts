/*
 * Ranks the ways to one boss while return times and the bag change step by step, so each
 * expectation rests on the state left by those before it.
 */
import { expect, test } from 'vitest';
import { XuanShangData } from '#data/boss/XuanShangData';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { FAILS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { bestWays, waysTo } from './ways';

const BOSS = 7;

test('of several ways the best is open, then to a living boss, then free', () => {
  new TestHero(
    {
      item: { 9: { 1: 3, 2: '体力' } },
      deliver: {
        1: { toMapId: 11, condition: FAILS },
        2: { toMapId: 12, cost: '9#1' },
        3: { toMapId: 13 },
        4: { toMapId: 14 },
      },
      bossTiaoZhan: {
        1: { type: 1, showid: '7', deliver: '1#2#3' },
        2: { type: 2, showid: '7#8', deliver: '3#4' },
      },
    },
    { xuanShang: new XuanShangData(), honghuang: { isRealmClosed: () => false } },
  );
  const returns = (mapId: number, reliveTime: number) =>
    gd.xuanShang.setMapMonsterTime([{ mapId, bossInfo: [{ monsterId: BOSS, reliveTime }] }]);
  const best = () => bestWays(waysTo(BOSS), BOSS);
  const later = clock.now / 1000 + 60;
  expect(best()).toEqual([3, 4]);
  returns(13, later);
  expect(best()).toEqual([4]);
  returns(14, later);
  // He has nothing to pay with.
  expect(best()).toEqual([3, 4]);
  gd.bag.getCount = () => 1;
  returns(12, 0);
  // Way 2 now gets 8 for being open and 4 for a living boss, while ways 3 and 4 get 8 and just 1
  // for being free, their bosses having yet to return.
  expect(best()).toEqual([2]);
  // A single way comes back without being weighed, even though its condition fails.
  expect(bestWays([1], BOSS)).toEqual([1]);
});
