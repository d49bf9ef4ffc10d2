import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { cm, gd, install, type Installed } from '#registry';
import { checkCondition, tests } from './check';
import { laterTests } from './laterTests';
import { getConditionListShow, getConditionShow } from './show';

const LEVEL_70 = 10070;
const err = vi.fn();

/** Rows 1, 2 and so on of the given type and parameter, and the player whom they are asked of. */
function given(rows: [type: number, param: string][], data: object = {}): void {
  const conditions = rows.map(([conditionType, conditionParam], i) => ({
    id: i + 1,
    conditionType,
    conditionParam,
    txt: `row ${i + 1}`,
  }));
  Object.assign(cm.conditions, Object.fromEntries(conditions.map((row) => [row.id, row])));
  Object.assign(gd, data);
}

beforeEach(() => {
  err.mockClear();
  Object.assign(tests, laterTests);
  install({ ncm: { err } as unknown as Installed['ncm'] });
  cm.conditions = {
    [LEVEL_70]: { id: LEVEL_70, conditionType: 1, conditionParam: '70', show: 101, txt: '70级' },
  } as unknown as typeof cm.conditions;
  cm.lang = { 101: '需要等级：{0}' };
  cm.item = {
    100: { 0: 100, 4: 9, 23: 1 },
    101: { 0: 101, 4: 10, 23: 1, 25: 2 },
    102: { 0: 102, 4: 10, 23: 1 },
  } as unknown as typeof cm.item;
  clock.clear();
  given([], {
    player: { level: 50, career: 2, attribute: { 93: 500 } },
    worn: { equipInfo: {} },
    zhuansheng: { lv: 5, zhuanshengData: { 1: [1, 3, 5] } },
    bag: { getCount: (id: number) => ({ 100: 5, 200: 1 })[id] ?? 0, getSubtype: () => [] },
    skill: { roleSkillObject: { skillDic: { 7: { level: 3 } } } },
    tongtianroad: { getLayernum: () => 4 },
    zhenying: {},
    serv: {
      servertime: new Date(2026, 5, 1, 11, 59).getTime() - clock.now,
      curZeroTime: new Date(2026, 5, 1).getTime(),
      curWeekDay: 1,
    },
  });
});

test.each<[type: number, param: string, holds: boolean]>([
  [1, '50', true],
  [1, '51', false],
  [3, '', true],
  [3, '2#5', true],
  [3, '6', false],
  [33, '1#60#0#40', false],
  [33, '1#60', true],
  [34, 'whatever', true],
  [68, '11#2', false],
  [73, '500', true],
  [105, '600#720', true],
  [105, '600#719', false],
  [207, '100#5|200#1', true],
  [207, '100#5|200#2', false],
  [208, '100#6', false],
  [254, '8#1', true],
  [254, '7#3', false],
  [255, '8#1', false],
  [255, '7#3', true],
  [262, '0#0', true],
  [290, '', false],
  [290, '0', true],
  [290, '2#4', true],
  [290, '5', false],
  [294, '1#5#3', true],
  [294, '2#5#3', false],
  [331, '1', false],
])('type %i with "%s": %s', (type, param, holds) => {
  given([[type, param]]);
  expect(checkCondition(1)).toBe(holds);
});

test('only a front line that waits for its monster tells so', () => {
  cm.kuafuzhanchang = { 6: { activityTime: `${LEVEL_70}` } } as unknown as typeof cm.kuafuzhanchang;
  gd.player.level = 70;
  let isExtraMap = false;
  gd.inst = { getZhanXianCurMonsterData: () => [0, isExtraMap] } as never;
  given([
    [337, '0#0'],
    [337, '0#1'],
  ]);
  expect([checkCondition(1, true), checkCondition(2, true)]).toEqual([false, true]);
  isExtraMap = true;
  expect([checkCondition(1, true), checkCondition(2, true)]).toEqual([true, false]);
  expect(err.mock.calls).toEqual([['row 1']]);
});

test('compares with what is held and worn for a slot', () => {
  const held = [{ itemId: 100 }, { itemId: 101 }];
  given(
    [
      [11, '1#3'],
      [11, '1#6'],
      [214, '102#1'],
      [208, '102#1'],
    ],
    {
      bag: { getCount: () => 0, getSubtype: () => held },
      worn: { equipInfo: { 1: { itemId: 101 } } },
    },
  );
  expect([1, 2, 3, 4].map((id) => checkCondition(id))).toEqual([true, false, true, true]);
});

test('all items of a group must hold, and one group', () => {
  given([
    [1, '60'],
    [1, '40'],
  ]);
  expect(checkCondition('')).toBe(true);
  expect(checkCondition('undefined')).toBe(true);
  expect(checkCondition('1&2')).toBe(false);
  expect(checkCondition('1;2#9')).toBe(true);
});

test('an unknown row lets the whole text hold, with a word on the console', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  given([[1, '40']]);
  expect(checkCondition('1&77&10070')).toBe(true);
  expect(log).toHaveBeenCalledOnce();
});

test('a failing check tells what is missing only when asked, and only the kinds that tell', () => {
  given([
    [1, '60'],
    [2, '10'],
    [331, '1'],
    [246, '1#2'],
  ]);
  checkCondition(1);
  expect(err).not.toHaveBeenCalled();
  for (const id of [1, 2, 3, 4]) checkCondition(id, true);
  expect(err.mock.calls).toEqual([['row 1'], ['row 1']]);
});

test('writes what a condition asks, and what is still missing', () => {
  given([[1, '40']]);
  expect(getConditionShow(LEVEL_70)).toBe('需要等级：70');
  expect(getConditionShow(999)).toBe('');
  expect(getConditionListShow(`1&${LEVEL_70}`)).toBe('需要等级：70');
});
