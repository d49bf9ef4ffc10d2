import type { RowOf } from '#config/tables';
import { cm, gd } from '#registry';
import { lists } from '../text/joined';
import { clockText } from './countdownText';
import { DAY_MS, DAY_SECONDS, minutesToday, serverDate, serverNow } from './server';

export type DailyEvent = RowOf<'dailyActivityTime'>;

/** The day by which an event counts: that of the server, or the days since servers were merged. */
export function countedDay({ id, mergeTime }: DailyEvent): number {
  const { hefuDay, openDay } = gd.serv;
  return hefuDay > 0 && (mergeTime !== '0' || id === 1) ? hefuDay : openDay;
}

/** The hours of an event as players read them: "18:45-19:45". */
export const hoursOf = (event: Pick<DailyEvent, 'startTime' | 'overTime'> | undefined): string =>
  [event?.startTime ?? 0, event?.overTime ?? 0].map((minute) => clockText(minute, 'minutes')).join('-');

/** Whether an event of the day takes place `daysAhead` days from today. */
export function takesPlace(event: DailyEvent, daysAhead = 0): boolean {
  const day = countedDay(event) + daysAhead;
  if (day < event.serviceStart || day > event.serviceFinish) return false;
  if (day <= 7) return lists(event.serviceTime, day);
  const weekday = ((gd.serv.curWeekDay - 1 + daysAhead) % 7) + 1;
  return !event.weekday || lists(event.weekday, weekday);
}

/** Whether the event runs now, its last minute included. */
export function isRunning(id: number | string): boolean {
  const event = cm.dailyActivityTime[id];
  if (!event || !takesPlace(event)) return false;
  const minute = Math.floor(minutesToday());
  return event.startTime <= minute && minute <= event.overTime;
}

/**
 * Seconds until the event's start or end. The start is past while it runs; once it is over, the end stays past and
 * the start is that of the next day on which it takes place. -1 when none comes within two weeks.
 */
export function secondsUntil(event: DailyEvent, edge: 'start' | 'end'): number {
  const now = (serverNow() - gd.serv.curZeroTime) / 1000;
  for (let day = 0; day < 14; day++) {
    if (!takesPlace(event, day)) continue;
    const end = day * DAY_SECONDS + event.overTime * 60 - now;
    if (edge === 'end') return Math.ceil(end);
    if (end >= 0) return Math.ceil(day * DAY_SECONDS + event.startTime * 60 - now);
  }
  return -1;
}

/** Whole calendar days between two moments in milliseconds, whichever comes first. */
export function daysBetween(a: number, b: number): number {
  return Math.abs(
    Math.round((serverDate(a).setHours(0, 0, 0, 0) - serverDate(b).setHours(0, 0, 0, 0)) / DAY_MS),
  );
}
