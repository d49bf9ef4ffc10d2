/*
 * Checks how levels, points and red dots follow from server replies. Each test builds its own
 * small tables, feeds replies in through `receive` and reads the results from `gd`. Items count as
 * owned once `held` has an amount, so a check made before that sees none.
 */
import { expect, test, vi } from 'vitest';
import { JinjieModel } from '#net/models/JinjieModel';
import { LineageModel } from '#net/models/LineageModel';
import { SectskillModel } from '#net/models/SectskillModel';
import { XinfanewModel } from '#net/models/XinfanewModel';
import { gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

test('inheritances are asked for once, also when the answer is empty', () => {
  const game = new TestGameData({
    lineage: { 1: { 1: { level: 2, condition: HOLDS, costItems: '60#1' } } },
    lineageUnionDic: {
      4: { id: 4, condition: FAILS, sort: 9 },
      5: { id: 5, sort: 2 },
      6: { id: 6, sort: 2 },
    },
  });
  expect([gd.inherit.checkRed(), gd.inherit.checkData()]).toEqual([false, false]);
  game.receive(LineageModel, 3, { lineageUnionId: 1, lineageRoleBeanList: [] });
  expect(gd.inherit.checkRed()).toBe(false);
  // Three checks have run by now, one of them after the empty answer, yet a single request went
  // out.
  expect(game.sent).toEqual([238002]);
  game.receive(LineageModel, 3, { lineageUnionId: 1, lineageRoleBeanList: [null, { type: 1, level: 2 }] });
  game.held[60] = 1;
  // Row 4 has the highest sort but its condition fails. Rows 5 and 6 tie at 2, and only a higher
  // sort replaces the best so far, so 5 stays.
  expect([gd.inherit.checkRed(), gd.inherit.getUseBuffCfgId()]).toEqual([true, 5]);
});

test('a sect skill that the table lacks is told and leaves the others', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const skill = (id: number, group: number, level: number) => ({ id, group, level, need: '60#1' });
  const game = new TestGameData({
    menpaiskill: { 1: { 1: skill(11, 1, 1) }, 2: { 1: skill(21, 2, 1), 2: skill(22, 2, 2) } },
  });
  game.receive(SectskillModel, 2, [11, 99, 21]);
  expect(error).toHaveBeenCalledWith('找不到SectConfig 99');
  expect([1, 2].map((group) => gd.sectSkill.getLevel(group))).toEqual([1, 1]);
  game.held[60] = 1;
  // Group 1 has no row above level 1, so owning the item doesn't help; group 2 can still go from 1
  // to 2.
  expect([1, 2].map((group) => gd.sectSkill.canLevelUp(group))).toEqual([false, true]);
});

test('the total of the mental arts counts the main arts only', () => {
  const rows = [{ level: 0, nextId: 2, cost: '60#1', condition: FAILS }];
  const game = new TestGameData({ xinfa2: { 1: { 1: rows } } });
  const art = (type: number, level: number) => ({ type, group: 2, level });
  game.receive(XinfanewModel, 3, [art(2, 5), null]);
  expect(gd.xinfa2.totalLv).toBe(0);
  game.receive(XinfanewModel, 3, [art(2, 5), art(1, 3)]);
  expect(gd.xinfa2.totalLv).toBe(3);
  // No art of type 1 and group 1 is held, so its level is 0 and the row of level 0 applies. Its
  // condition fails, which with `showTip` also leaves a notice.
  expect(gd.xinfa2.getXinFa2RedState(1, 1, true)).toBe(false);
  expect(game.notices).toEqual(['等级不足']);
});

test('points are hinted at until a school is chosen, then for what they can still buy', () => {
  const skill = { id: 1, type: 2, skill: 7, condition: '', cost: 4 };
  const game = new TestGameData({ jinjie: { 1: { 2: [skill] } } });
  const dots = (info: { type: number; point: number; leanSkill: number[] }): boolean[] => {
    game.receive(JinjieModel, 2, { restCount: 1, ...info });
    return [gd.skillJinJieData.checkJinJieHint(), gd.skillJinJieData.checkHintBySkillConfig(skill)];
  };
  expect(dots({ type: 0, point: 3, leanSkill: [] })).toEqual([true, false]);
  // With a school chosen, the skill itself must be affordable: 4 is more than the 3 points left.
  // In the next case 4 points are just enough.
  expect(dots({ type: 2, point: 3, leanSkill: [] })).toEqual([false, false]);
  expect(dots({ type: 2, point: 4, leanSkill: [] })).toEqual([true, true]);
  expect(dots({ type: 2, point: 4, leanSkill: [7] })).toEqual([false, false]);
});
