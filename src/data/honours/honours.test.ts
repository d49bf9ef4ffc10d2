/*
 * Runs the data classes on small config tables, with messages fed in through the test harness and
 * hints read back from the shared registry. Each test builds its own game data first, then changes
 * held items or state step by step, so the order of its lines matters.
 */
import { expect, test } from 'vitest';
import { SuitUtil } from '#logic/gear/SuitUtil';
import { MonstercardModel } from '#net/models/MonstercardModel';
import { OfficialModel } from '#net/models/OfficialModel';
import { gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

test('a card is raised with its own item at the price of the next level', () => {
  const levels = {
    1: { cost: '60#1', nextLevel: 2 },
    2: { cost: '60#5', nextLevel: 3 },
    10: { cost: '60#1' },
  };
  const game = new TestGameData({ tulu: { 2: { 17: levels, 18: levels } } });
  const hints = (cards: Record<number, number>) => {
    const monsterCardProgress = Object.entries(cards).map(([key, value]) => ({ key: Number(key), value }));
    game.receive(MonstercardModel, 4, {
      unlockedHandbookCids: [],
      requiredRewardCids: [],
      monsterCardProgress,
    });
    return gd.tulu.getTuLuLevelUpByLand(2);
  };
  game.held[60] = 1;
  // No progress has arrived yet, so there is no hint even though the item is held.
  expect(gd.tulu.getTuLuLevelUpHint()).toBe(false);
  // With one item held, card 18 at level 0 needs 1 and passes; at level 1 it needs the 5 of row 2
  // and fails; at level 10 it is full.
  expect([hints({ 17: 10 }), hints({ 17: 10, 18: 1 }), hints({ 17: 10, 18: 10 })]).toEqual([
    true,
    false,
    false,
  ]);
  game.held[60] = 5;
  expect(hints({ 17: 10, 18: 1 })).toBe(true);
  // Land 2 sums 10 + 1; land 1 has no rows here, so nothing counts.
  expect([gd.tulu.getTotleLevelByLand(2), gd.tulu.getTotleLevelByLand(1)]).toEqual([11, 0]);
});

test('a daily reward needs its conditions and points, and is taken once', () => {
  const reward = (id: number, needPoints: number, conditions: string) => ({
    id,
    type: 1,
    needPoints,
    conditions,
  });
  const game = new TestGameData({
    dailyReward: { 1: reward(1, 10, HOLDS), 2: reward(2, 10, FAILS), 3: reward(3, 99, HOLDS) },
    yupeiDic: { 0: { nextId: 1, cost: '60#1' } },
  });
  const state = { dailyPoint: 20, dailyTaskInfoList: [{ id: 5, hasDrawCount: 1 }], dailyRewardDrawList: [] };
  game.receive(OfficialModel, 1, state);
  // With 20 points, reward 2 fails on its condition and reward 3 on its 99 points.
  expect([1, 2, 3].map((id) => gd.yupeiData.checkRewardById(id))).toEqual([1, 0, 0]);
  game.receive(OfficialModel, 3, { rewardDrawList: [1] });
  // Reward 2 is still out of reach, yet it is the first one not taken.
  expect([gd.yupeiData.checkRewardById(1), gd.yupeiData.getCanGetCfg()?.id]).toEqual([2, 2]);
  // A pendant without a row stands at the first.
  game.receive(OfficialModel, 9, 44);
  game.held[60] = 1;
  // No reward can be taken now, so the overall hint comes from the pendant's cost alone.
  expect([gd.yupeiData.checkHint(), gd.yupeiData.checkAllHint()]).toEqual([false, true]);
});

test('counts the looks whose rows name a suit', () => {
  const look = (suitId: number) => ({ 0: { suitId }, 1: { suitId } });
  new TestGameData({
    fashionSuit: { 1: { 51: look(401), 52: look(401), 53: look(401) }, 2: { 61: look(402) } },
  });
  Object.assign(gd, { fame: { titleDic: { 51: {}, 53: {}, 61: {} } } });
  // Look 52 is not owned, so suit 401 counts two; 1 is a key of the table, not a suitId.
  expect([401, 402, 1].map((suitId) => SuitUtil.isTitleSuitInfo(suitId))).toEqual([2, 1, 0]);
});
