/*
 * Runs eventRefusal through a table of cases, each a small change to one event row, and compares
 * the reason it gives. Every case builds its own hero and tables, then sets the server's days and
 * time; the clock is cleared afterwards so that no case inherits it.
 */
import { afterEach, expect, it } from 'vitest';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { FAILS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { eventRefusal } from './eventRefusal';

const NOON = 720;
/**
 * Day 3 lies within 2 to 20 but isn't in serviceTime, so the first week refuses it; day 21 is past
 * serviceFinish.
 */
const usual = { id: 8, serviceTime: '1#2', serviceStart: 2, serviceFinish: 20, weekday: '', mergeTime: '1' };

interface Case {
  openDay: number;
  hefuDay?: number;
  row?: number;
  overTime?: number;
  mergeTime?: string;
  showConditions?: string;
}

afterEach(() => clock.clear());

it.each<[string, Case, string | undefined]>([
  ['an event without hours', { openDay: 2, row: 9 }, undefined],
  ['its last minute', { openDay: 2, overTime: NOON }, undefined],
  ['a minute later', { openDay: 2, overTime: NOON - 1 }, '活动未开启'],
  ['another day of the first week', { openDay: 3 }, '活动未开启'],
  ['a day before its first', { openDay: 1 }, ''],
  ['a day after its last', { openDay: 21 }, ''],
  ['the days since a merge', { openDay: 21, hefuDay: 12 }, undefined],
  ['the days since the opening', { openDay: 21, hefuDay: 12, mergeTime: '0' }, ''],
  ['what the player lacks', { openDay: 8, showConditions: FAILS }, '等级不足'],
])('an event of the day goes by %s', (_, about, reason) => {
  // Columns that a case names replace those of the usual row.
  const { openDay, hefuDay = 0, row = 8, showConditions = '', ...columns } = { overTime: 1439, ...about };
  new TestHero({
    dailyActivityTime: { 8: { ...usual, startTime: 0, ...columns } },
    dailyActivityShow: { 8: { showConditions } },
  });
  Object.assign(gd.serv, { openDay, hefuDay, curWeekDay: 1, curZeroTime: 0 });
  gd.serv.sync(NOON * 60_000);
  expect(eventRefusal(row)).toBe(reason);
});
