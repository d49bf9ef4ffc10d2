/*
 * Checks when activities run, when a button of the activity column has its dot and when it goes,
 * and how events of the day are announced. The tests share one made-up moment, a Wednesday at ten
 * in the morning in Beijing, which the start helper writes into the server data. The time rules
 * are checked against a table of rows. The other tests move the game's clock forward and watch
 * what the windows, buttons and listeners receive.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, type Installed, install } from '#registry';
import { FAILS, HOLDS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { ActiveButtonUtil } from './ActiveButtonUtil';
import { buttonOf } from './buttonRules';
import { ActivityRemindManager } from './ActivityRemindManager';
import { ActivityTimeUtil } from './ActivityTimeUtil';

/**
 * Times here are in seconds, like the end times of activities; what goes into the server data is
 * multiplied by 1000.
 */
const DAY = 86400;
const HOUR = 3600;
/** A Wednesday's midnight in Beijing: the 10th of June 2026. The server opened ten days before, at noon. */
const TODAY = Date.UTC(2026, 5, 9, 16) / 1000;
const NOW = TODAY + 10 * HOUR;
/**
 * Noon on the 31st of May, so windows counted from the opening also begin and end at noon: day 12
 * begins on the 11th of June at noon and hasn't begun yet.
 */
const OPENED = TODAY - 10 * DAY + 12 * HOUR;

/**
 * Runs before each test with bare tables. A test that needs rows of its own calls it again with
 * them, before it changes any other game data.
 */
function start(tables: object = {}): TestHero {
  const hero = new TestHero({ global: {}, ...tables });
  install({ ActivityTimeUtil } as Partial<Installed>);
  // The character is in its 4th day on the server's 11th, so its day n is the server's day n + 7.
  // A row that ends on its day 5 ends with server day 12.
  Object.assign(gd.serv, {
    openTime: OPENED * 1000,
    hefuTime: 0,
    openDay: 11,
    createDay: 4,
    curZeroTime: TODAY * 1000,
    curWeekDay: 3,
  });
  gd.serv.sync(NOW * 1000);
  return hero;
}
/**
 * Columns that a case leaves out are 0, so each case names just what its rule reads.
 */
const row = (columns: object) =>
  ({ id: 7, startTime: 0, overTime: 0, fixStartTime: 0, fixOverTime: 0, ...columns }) as never;

beforeEach(() => start());
// The clock is shared, and an announced event leaves a wait on it that sets itself again.
afterEach(() => clock.clear());

// Each case gives a name, the columns, the expected end in seconds and whether the activity runs
// now.
test.each([
  ['days of the server', { timeType: 1, startTime: 10, overTime: 12 }, OPENED + 12 * DAY, true],
  ['days of the server, not begun', { timeType: 1, startTime: 12, overTime: 13 }, OPENED + 13 * DAY, false],
  ['days after a merge that never was', { timeType: 2, startTime: 1, overTime: 9 }, 9 * DAY, false],
  ['a fixed time to its last second', { timeType: 3, fixOverTime: NOW + 1 }, NOW + 1, true],
  ['a fixed time that is over', { timeType: 8, fixOverTime: NOW }, NOW, false],
  [
    'the first days of a new server',
    { timeType: 4, startTime: 1, overTime: 20, fixOverTime: OPENED },
    OPENED + 20 * DAY,
    true,
  ],
  [
    'a later time on an older server',
    { timeType: 4, overTime: 99, fixOverTime: OPENED - 1, showFixStart: NOW + 5, showFixOver: NOW + 9 },
    NOW + 9,
    false,
  ],
  ['the first days of a character', { timeType: 6, startTime: 3, overTime: 5 }, OPENED + 12 * DAY, true],
  ['later days of a character', { timeType: 6, startTime: 5, overTime: 9 }, OPENED + 16 * DAY, false],
  [
    'a weekday to the last of two',
    { timeType: 13, fixStartTime: 3, fixOverTime: 4, overTime: 99 },
    TODAY + 2 * DAY,
    true,
  ],
  [
    'weekdays that go on into the next week',
    { timeType: 13, fixStartTime: 3, fixOverTime: 1, overTime: 99 },
    TODAY + DAY,
    true,
  ],
  ['another weekday', { timeType: 13, fixStartTime: 5, fixOverTime: 7, overTime: 99 }, 0, false],
  ['days of the month in Beijing', { timeType: 15, startTime: 10, overTime: 10 }, TODAY + DAY - 1, true],
  ['a month of 30 days', { timeType: 15, startTime: 1, overTime: 31 }, TODAY + 21 * DAY - 1, true],
])('runs by %s', (_, columns, endtime, runs) => {
  expect(ActivityTimeUtil.checkActivityLastTime(row(columns))?.endtime).toBe(endtime);
  // The end alone doesn't settle this. For the later days of a character the window has already
  // opened, as it is reckoned from the server's opening; the 4th day being before the 5th is what
  // makes it false.
  expect(ActivityTimeUtil.checkActivityState(row(columns))).toBe(runs);
});

test('waits for the server’s word where that gives the time', () => {
  const [server, own] = [row({ timeType: 7 }), row({ timeType: 14 })];
  // Rule 99 doesn't exist; the other two exist but have no data yet.
  expect([server, own, row({ timeType: 99 })].map(ActivityTimeUtil.checkActivityLastTime)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  gd.openings.conditionActivityExt = { 7: { activityId: 7, beginTime: NOW, endTime: NOW + 9 } };
  // This one begins a second ago because a window of days must have begun before now, while the
  // fixed times of the line above may begin exactly now.
  gd.openings.roleActivityArr = [{ activityId: 7, open: NOW - 1, end: NOW + 9 }];
  expect([server, own].map((one) => ActivityTimeUtil.checkActivityState(one))).toEqual([true, true]);
});

test('a group’s button shows the dots of its activities, and goes with the last of them', () => {
  const running = { group: 9, timeType: 3, fixStartTime: 0, fixOverTime: NOW + 99, remind: 1, showGroup: '' };
  start({
    activitys: {
      1: { ...running, id: 1, showType: 2 },
      2: { ...running, id: 2, showType: 20004, remind: 0 },
      3: { ...running, id: 3, showType: 20004, conditions: FAILS },
      4: { ...running, id: 4, showType: 20004, conditions: HOLDS },
    },
    activebuttons: { 31: { id: 31, data: '536#8' }, 32: { id: 32, data: '536#9' } },
  });
  const removed = vi.fn();
  GameEventCenter.Instance.addListener(7, { centerEventHandler: removed });
  const button = { id: buttonOf(9), showAnglerVisible: vi.fn() };
  gd.activityDots.activity_groups = { 9: { 1: 0, 2: 1, 3: 1, 4: 1 } };
  // Neither draw may give a dot: activity 2 has no reminder set, and the condition of activity 3
  // fails.
  gd.draws.ruyiZhuanpan = { 2: { residueCount: 1 }, 3: { residueCount: 1 } } as never;
  expect(ActiveButtonUtil.checkAcitvityAngler(9, button)).toBe(false);
  gd.draws.ruyiZhuanpan = { 4: { residueCount: 1 } } as never;
  expect(ActiveButtonUtil.checkAcitvityAngler(9, button)).toBe(true);
  expect(button.showAnglerVisible.mock.calls).toEqual([[false], [true]]);

  // 100 seconds, one more than the activities have left, so the whole group is closed.
  clock.advance(100_000);
  // The check itself sends the removal, with the button's id 32, and answers undefined instead of
  // false.
  expect([ActiveButtonUtil.checkAcitvityAngler(9, button), removed.mock.calls]).toEqual([
    undefined,
    [[7, 32]],
  ]);
  expect(buttonOf(10)).toBe(0);
});

test('announces an event of the day ten minutes before it begins, once, and then the next', () => {
  const event = (id: number, hour: number) => ({
    id,
    serviceFinish: 999,
    weekday: '',
    mergeTime: '0',
    startTime: hour * 60,
    overTime: hour * 60 + 30,
  });
  const hero = start({
    dailyActivityTime: { 1: event(1, 11), 2: event(2, 11), 3: event(3, 12) },
    dailyActivityShow: { 1: { showConditions: FAILS }, 2: {}, 3: {} },
  });
  // A manager of its own, so that nothing announced elsewhere holds back the events here.
  const manager = new ActivityRemindManager();
  const init = vi.fn();
  manager.alert = { btn() {}, init };
  manager.settime();
  // It is ten and the event begins at eleven, 3600 seconds away, beyond the lead of 600.
  expect(hero.windows).toEqual([]);
  // A phone that sleeps falls behind the server.
  gd.serv.servertime += 49 * 60 * 1000;
  // The manager looks again after at most 60 seconds. By then the server says 10:50, exactly 600
  // seconds before the start, and event 2 is due; event 1 stays out by its condition.
  clock.advance(61_000, 1000);
  expect(hero.windows.map(([id, given]) => [id, (given as { id: number }).id])).toEqual([[221, 2]]);
  expect([gd.hubs.isShowAdvanceBtn, init.mock.calls.length]).toEqual([true, 1]);
  manager.settime();
  manager.openAdvance();
  manager.openAdvance(true);
  // Only the forced call adds a window; the other two stop because an event is already announced.
  expect(hero.windows).toHaveLength(2);

  // It is now just past 11:50 and event 3 is due, but it is held back until checkNext releases the
  // announcement.
  clock.advance(60 * 60 * 1000, 1000);
  manager.checkNext();
  expect(hero.windows.at(-1)).toMatchObject([221, { id: 3 }]);
});
