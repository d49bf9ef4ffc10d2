/*
 * Checks what the data in `gd` derive from small tables that each test sets up with
 * `TestGameData`. All tests but the one for tempering then feed in replies by model and number.
 * Their order matters: later replies add to what earlier ones have left, and `game.held` sets how
 * many of an item the player has.
 */
import { expect, test } from 'vitest';
import { FateModel } from '#net/models/FateModel';
import { JianghunModel } from '#net/models/JianghunModel';
import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { cm, gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

test('the suit of general souls waits for the last soul', () => {
  const soul = (type: number, level: number) => ({ type, level, cuiLianExp: 7, cuiLianLevel: 2 });
  const levels = { 0: { lv: 0 }, 3: { lv: 3 }, 5: { lv: 5 } };
  const game = new TestGameData({
    jiang: { 1: levels, 2: levels },
    jianghun_cuiling: { 1: { 1: { id: 1, level: 0 }, 4: { id: 4, level: 2 } } },
    jianghun_cuiling_suit: { 1: { totalLevel: 2 }, 2: { totalLevel: 5 } },
  });
  game.receive(JianghunModel, 2, [soul(1, 5)]);
  expect(gd.jianghunData.getSuitLevel()).toBe(0);
  expect(gd.jianghunData.GetShengQiCuiLianDataByGroup(1)).toEqual({ id: 4, exp: 7 });
  // This reply names only soul 2, and soul 1 has to stay: the suit takes the lower of 5 and 3.
  game.receive(JianghunModel, 2, [soul(2, 3)]);
  expect(gd.jianghunData.getSuitLevel()).toBe(3);
  expect(gd.jianghunData.getJiangHunCuiLingSuitData()).toBe(cm.jianghun_cuiling_suit[1]);
});

test('tempering raises what it names in whole numbers, and its own attributes with it', () => {
  new TestGameData();
  const row = { attribute: '5#6', extraAttribute: '7#100&7#1' };
  const soul = { attribute: '5#100|8#40&5#1' };
  // 1500 counts in ten-thousandths: 15% of the soul's 100 gives 5#15, and 7 grows from 100 to 115.
  // The soul's 8 is left out, as the row doesn't name it.
  expect(gd.jianghunData.GetJianghunCuiLianAttbute(row, 1500, soul)).toBe('5#15|7#115|');
  expect(gd.jianghunData.GetJianghunCuiLianAttbute(row, 0, soul)).toBeNull();
});

test('complete continents open levels of sublimation', () => {
  const card = (id: number, area: number) => ({ id, itemid: id + 1000, area });
  const rows = Array.from({ length: 22 }, (_, level) => ({ level, attribute: `5#${level}` }));
  // The bag hands out this very array, so a card pushed later is seen.
  const cards: { itemId: number }[] = [{ itemId: 22 }];
  const game = new TestGameData(
    {
      linggentianming: { 1: [card(11, 1)], 2: [card(21, 2), card(22, 2)], 3: [card(31, 3)] },
      linggenshenghua: { 1: rows, 2: rows, 3: rows },
      item: { 21: { 65: FAILS }, 22: { 65: HOLDS } },
    },
    { bag: { getListByType2: () => cards } },
  );
  const destiny = gd.linggentianmingData;
  expect([destiny.getOpenArea(), destiny.getPage()]).toEqual([1, 1]);
  game.receive(LinggentianmingModel, 11, { LingGenTianMingCidList: [11], goalsCidList: [1] });
  game.held[21] = game.held[22] = game.held[1022] = 1;
  // 11 is active (2), 21 is held but its condition fails (0), 22 can be activated (1).
  expect([11, 21, 22].map((id) => destiny.getCanlockById(id))).toEqual([2, 0, 1]);
  expect([destiny.getCanlockByBagId(1022), destiny.getPage(), destiny.canChenghaoByType(1)]).toEqual([
    1, 2, 2,
  ]);

  const at = (type: number, level: number) => ({ type, level, exp: 0 });
  game.receive(LinggenshenghuaModel, 2, { level: [at(1, 10), at(2, 21), at(3, 9)], useCount: 99 });
  // With one continent complete, level 10 has to wait (1) while 9 may rise (3), as may position 4,
  // which has no record. Level 21 is the last row (2).
  expect([1, 2, 3, 4].map((position) => gd.linggenshenghua.checkUpOne(position))).toEqual([1, 2, 3, 3]);
  expect(gd.linggenshenghua.getAllAttr()).toBe('5#40');
  // A card that still has a destiny to activate is no food.
  expect(gd.linggenshenghua.checkRed()).toBe(false);
  // Destiny 11 is active already, so its card may be used up.
  cards.push({ itemId: 11 });
  game.held[11] = 1;
  expect(gd.linggenshenghua.checkRed()).toBe(true);
  // These two complete continent 2, after which position 1 may rise beyond level 10.
  game.receive(LinggentianmingModel, 12, 21);
  game.receive(LinggentianmingModel, 12, 22);
  expect([destiny.canChenghaoByType(2), gd.linggenshenghua.checkUpOne(1)]).toEqual([1, 3]);
});

test('a fate without a level pays the price of its first', () => {
  const rows = [1, 2].flatMap((type) => [0, 1].map((lv) => ({ type, lv, cost: lv ? '' : `6${type}#2` })));
  const game = new TestGameData({ fate: rows });
  game.held[61] = game.held[62] = 2;
  // Type 1 has no record and so pays the 61#2 of level 0; type 2 stands at level 1, whose cost is
  // empty.
  game.receive(FateModel, 8, { suitConfigId: 1, fateBeanList: [null, { type: 2, level: 1 }] });
  expect([1, 2].map((type) => gd.tianming.hint(type))).toEqual([true, false]);
  expect([gd.tianming.sumLv(), gd.tianming.h5updateHin()]).toEqual([1, true]);
});

test('a dragon soul pays the price of the level to reach', () => {
  const game = new TestGameData({
    open_level: { 300: { 2: { openCondition: FAILS } } },
    longhun: { 2: { 21: { next: 22, needItem: '1#1' }, 22: { needItem: '60#1', condition: HOLDS } } },
  });
  game.held[60] = 1;
  expect(gd.longHunData.longHunRedHint()).toBe(false);
  // Row 21 leads to 22, whose price 60#1 is held; the price of 21 itself isn't.
  game.receive(LongHunUpModel, 1, [null, { key: 2, value: 21 }]);
  expect(gd.longHunData.longHunRedHint()).toBe(true);
});
