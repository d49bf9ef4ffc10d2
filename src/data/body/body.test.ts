/*
 * Checks the hints and levels of body data through a `TestGameData`: the constructor takes the
 * table rows, `receive` plays a server reply, and `held` sets item counts by id. Results are then
 * read from the shared `gd`, so within a test each step builds on the state left by the ones
 * before.
 */
import { expect, test, vi } from 'vitest';
import { CuitiModel } from '#net/models/CuitiModel';
import { LiantiModel } from '#net/models/LiantiModel';
import { ShenweitupoModel } from '#net/models/ShenweitupoModel';
import { gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

const pills = { usageCount: 3, remainingPoints: 5, fengHaoId: 1, bean: [{ type: 1, count: 2 }, null] };

test('points go to a pill type as far as the points and the type allow', () => {
  const game = new TestGameData({ cuitiPoint: { 1: { type: 1, max: 9 } } });
  // The spy must be in place before the reply arrives, or the call with 93 would go unrecorded.
  const dots = vi.spyOn(gd.angler, 'sendNotif');
  game.receive(CuitiModel, 2, pills);
  expect(gd.cuitiData.hasPoint).toBe(7);
  expect(dots).toHaveBeenCalledWith(93);

  gd.cuitiData.setChooseDanyao(2, 3, 9);
  // Type 2 has taken 3 of the 5 points, so 2 are left; type 1 already holds 2 of 4, which also
  // leaves room for 2.
  gd.cuitiData.setChooseDanyao(1, 5, 4);
  expect(gd.cuitiData.tmpUseDanyaoDic).toEqual({ 1: 2, 2: 3 });
  // A type that already holds more than it may take loses nothing.
  gd.cuitiData.setChooseDanyao(2, -9, 9);
  gd.cuitiData.setChooseDanyao(1, 1, 1);
  // Type 2 is back at 0 and type 1 keeps its 2, so 5 - 2 = 3 points remain.
  expect(gd.cuitiData.getTmpOnlyCount()).toBe(3);
  // Until they are spent a dot asks for them.
  gd.cuitiData.setChooseDanyao(1, 3, 9);
  expect([gd.cuitiData.getTmpOnlyCount(), gd.cuitiData.getFenghaoTianfuHint()]).toEqual([0, true]);
  gd.cuitiData.setChooseDanyao(1, -3, 9);

  gd.cuitiData.danyaoUp();
  const sent = [
    { type: 1, count: 2 },
    { type: 2, count: 0 },
  ];
  expect(game.lastRequest(CuitiModel)).toEqual({ pills: sent });
});

test('a talent line asks for training with ten tries at hand, also when another one is at its top', () => {
  const game = new TestGameData({
    cuiticfgs: { 1: { cost2: '70#3' }, 2: { cost3: '71#1' }, 9: {} },
    fenghao_fugu: { 1: { nextId: 2, nameTop: '甲' }, 2: { material: '80#2&81#1', nameTop: '乙#丙' } },
  });
  game.receive(CuitiModel, 7, { tf1: 1, tf2: 1, perceptionConfigId: 1 });
  // Ten tries at 3 each need 30 of item 70, so 29 falls just short.
  game.held[70] = 29;
  expect(gd.cuitiData.checkTianfuRed()).toBe(false);
  game.held[70] = 30;
  expect(gd.cuitiData.checkTianfuRed()).toBe(true);
  game.receive(CuitiModel, 7, { tf1: 9, tf2: 1, perceptionConfigId: 1 });
  expect(gd.cuitiData.checkTianfuRed()).toBe(true);

  game.receive(CuitiModel, 2, pills);
  game.held[80] = 2;
  // The material names two items; 2 of item 80 are there, but item 81 is still lacking.
  expect(gd.cuitiData.canFengHaoUpLevel()).toBe(false);
  game.held[81] = 1;
  expect([gd.cuitiData.canFengHaoUpLevel(), gd.cuitiData.titleName]).toEqual([true, '']);
  game.receive(CuitiModel, 2, { ...pills, fengHaoId: 2 });
  expect(gd.cuitiData.titleName).toBe('乙');
});

test('a refining type that was never refined stands at its level 0', () => {
  const game = new TestGameData({
    lianti: {
      1: { type: 1, nextId: 2, item: '', showCost: '90#1' },
      5: { type: 2, level: 1, item: '91#9' },
      6: { type: 2, level: 0, item: '91#1' },
    },
  });
  game.held[91] = 1;
  // Type 2 uses row 6, whose single item 91 is held. The other check falls back to row 1 and, as
  // `item` is empty, to `showCost`, which nothing covers yet.
  expect([gd.liantiData.getRedPoint(2), gd.liantiData.checkRedPoint()]).toEqual([true, false]);
  game.held[90] = 1;
  expect(gd.liantiData.checkRedPoint()).toBe(true);
  game.receive(LiantiModel, 2, { lianTiInfo: [{ key: 2, value: 5 }], bossKillCount: 0, pack: [1, 2, 3] });
  // Row 5 is held now and asks for 9 of item 91, while one is there.
  expect(gd.liantiData.getRedPoint(2)).toBe(false);
  expect(gd.liantiData.getSkillRedHint()).toBe(false);
});

test('a breakthrough of divine might tells what is missing', () => {
  const game = new TestGameData({
    shenweiCfg: {
      2: [{ level: 0, cost: '60#5', conditions: HOLDS }],
      3: [{ level: 4, cost: '60#1', conditions: FAILS }],
      4: [{ level: 0, cost: '0#0', conditions: '' }],
    },
  });
  game.receive(ShenweitupoModel, 1, { yaZhiLevel: 0, beans: [{ type: 3, level: 4, cfgId: 0 }], desc: '' });
  // Type 2 meets its condition but lacks material, type 3 fails its condition first, and type 4
  // costs item 0 and stays silent; hence two notices for three refusals.
  expect([2, 3, 4].map((type) => gd.shenwei.getRedState(type, true))).toEqual([false, false, false]);
  expect(game.notices).toEqual(['所需材料不足！', '等级不足']);
  game.held[60] = 5;
  expect(gd.shenwei.checkRed()).toBe(true);
});
