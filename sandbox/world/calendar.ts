/** The events of the day, rows of `dailyActivityTime`. */
import { lists } from '#logic/text/joined';
import { content } from '../content';
import { DAY } from './days';
import type { World } from './World';

const MINUTE = 60_000;
const WEEK = 7;

/** Milliseconds of the calendar at which an event starts and ends: the run that goes on, or the next one. */
export function nextRun(world: World, eventId: number): { start: number; end: number } | undefined {
  const row = content.tables.dailyActivityTime[eventId];
  if (!row) return undefined;
  for (let ahead = 0; ahead <= WEEK; ahead++) {
    const midnight = world.midnight + ahead * DAY * 1000;
    const end = midnight + row.overTime * MINUTE;
    const weekday = new Date(midnight).getDay() || WEEK;
    const takesPlace = !row.weekday || lists(row.weekday, weekday);
    if (takesPlace && end >= world.timeAt()) return { start: midnight + row.startTime * MINUTE, end };
  }
  return undefined;
}

export function isRunning(world: World, eventId: number): boolean {
  const run = nextRun(world, eventId);
  return !!run && run.start <= world.timeAt();
}
