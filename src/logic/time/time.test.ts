/*
 * Checks the time texts, the day arithmetic and Countdown against a clock that the tests move by
 * hand. Before each test the clock is cleared and a new gd.serv is set, so neither timers nor
 * server time carry over.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '#platform/services/Clock';
import { endOwned } from '#platform/services/owned';
import { gd } from '#registry';
import { Countdown } from './Countdown';
import { clockText, countdownText } from './countdownText';
import { dateText } from './dateText';
import { daysBetween } from './dailyEvents';

beforeEach(() => {
  clock.clear();
  // Subtracting clock.now puts server time at 1,000,000 ms, so an end of 1100 seconds lies 100
  // seconds ahead.
  gd.serv = { servertime: 1000_000 - clock.now } as typeof gd.serv;
});

test.each([
  [countdownText(90061), '1天1时1分1秒'],
  [countdownText(3600, { units: 1 }), '1时'],
  [countdownText(360005, { from: 'hours', units: 3, pad: true }), '100时00分05秒'],
  [countdownText(9, { from: 'hours', pad: true }), '09秒'],
  [countdownText(-5), '0秒'],
  [clockText(3 * 3600 + 65), '03:01:05'],
  [clockText(3665, 'minutes'), '61:05'],
])('writes time left as %s', (text, expected) => {
  expect(text).toBe(expected);
});

test.each(['+08:00', '-05:00', '+13:00'])(
  'days and hours are those of the server, wherever the player is: %s',
  (zone) => {
    gd.serv.curZeroTime = Date.parse(`2026-03-02T00:00${zone}`);
    const evening = Date.parse(`2026-03-02T20:05${zone}`);
    expect([dateText(evening), dateText(1e20)]).toEqual(['2026-03-02 20:05', '']);
    expect(daysBetween(evening, gd.serv.curZeroTime)).toBe(0);
    // One millisecond before the server's midnight already belongs to the previous day.
    expect(daysBetween(evening, gd.serv.curZeroTime - 1)).toBe(1);
  },
);

test('a countdown holds one timer, ends at 0 and with its owner', () => {
  const seen: number[] = [];
  let done = 0;
  const owner = {};
  const countdown = new Countdown(
    owner,
    (left) => seen.push(left),
    () => done++,
  );
  countdown.start(1100);
  countdown.start(1002);
  clock.advance(5000);
  // The second start replaces the first timer: a surviving one would add values below 100 during
  // these five seconds.
  expect(seen).toEqual([100, 2, 1, 0]);
  expect(done).toBe(1);
  countdown.start(1100);
  endOwned(owner);
  seen.length = 0;
  clock.advance(3000);
  expect(seen).toEqual([]);
});
