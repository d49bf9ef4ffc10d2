import { expect, test } from 'vitest';
import { CuitiModel } from '#net/models/CuitiModel';
import { LiantiModel } from '#net/models/LiantiModel';
import { gd } from '#registry';
import { notifications, TestGameData } from '../../../tests/harness/gameData';

test('points go to a pill type as far as the points and the type allow', () => {
  const game = new TestGameData();
  const pills = { usageCount: 3, remainingPoints: 5, fengHaoId: 1, bean: [{ type: 1, count: 2 }, null] };
  expect(notifications(gd.cuitiData, () => game.receive(CuitiModel, 2, pills))).toEqual([599, 93]);
  expect(gd.cuitiData.hasPoint).toBe(7);

  gd.cuitiData.setChooseDanyao(2, 3, 9);
  gd.cuitiData.setChooseDanyao(1, 5, 4);
  expect(gd.cuitiData.tmpUseDanyaoDic).toEqual({ 1: 2, 2: 3 });
  // A type that already holds more than it may take loses nothing.
  gd.cuitiData.setChooseDanyao(1, 1, 1);
  gd.cuitiData.setChooseDanyao(2, -9, 9);
  expect(gd.cuitiData.getTmpOnlyCount()).toBe(3);

  gd.cuitiData.danyaoUp();
  expect(game.lastRequest(CuitiModel)).toEqual({
    pills: [
      { type: 1, count: 2 },
      { type: 2, count: 0 },
    ],
  });
});
