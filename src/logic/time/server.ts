import { clock } from '#platform/services/Clock';
import { gd } from '#registry';

export const DAY_SECONDS = 86400;
export const DAY_MS = DAY_SECONDS * 1000;
/** Nobody counts so many seconds down. */
export const ENDLESS = 300 * DAY_SECONDS;

/** The server's time in milliseconds. */
export function serverNow(): number {
  return gd.serv.servertime + clock.now;
}

/** No time zone is further ahead. */
const FARTHEST = 14 * 3600 * 1000;

/**
 * A date whose hours and days are those of the server's clock: players may live in another time zone, but events and days
 * are told by the server's.
 */
export function serverDate(ms = serverNow()): Date {
  const date = new Date(ms);
  const { curZeroTime } = gd.serv;
  if (!curZeroTime) return date;
  const ahead = DAY_MS - (curZeroTime % DAY_MS);
  const there = ahead > FARTHEST ? ahead - DAY_MS : ahead;
  return new Date(ms + there + date.getTimezoneOffset() * 60_000);
}

/** Whole seconds until a moment of the server clock; below 0 once it has passed. */
export function secondsLeft(endSeconds: number): number {
  // Sums of frames, and moments that are "so many seconds from now", are off by less than a thousandth: no second more.
  return Math.ceil((endSeconds * 1000 - serverNow() - 1) / 1000) + 0;
}

/** Whether the server clock lies between two moments in seconds, both included. */
export function inWindow(fromSeconds: number, toSeconds: number): boolean {
  const now = serverNow() / 1000;
  return fromSeconds <= now && now <= toSeconds;
}

/** Whether a moment in milliseconds lies in the server's current day. */
export const isToday = (ms: number): boolean =>
  ms >= gd.serv.curZeroTime && ms < gd.serv.curZeroTime + DAY_MS;

/** Minutes of the server's day, with their fraction. */
export function minutesToday(): number {
  return (serverNow() - gd.serv.curZeroTime) / 60000;
}
