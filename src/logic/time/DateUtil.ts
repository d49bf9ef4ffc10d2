import { gd } from '#registry';
import { clockText, countdownText } from './countdownText';
import { type DailyEvent, daysBetween, isRunning, secondsUntil } from './dailyEvents';
import { DAY_MS, serverDate, serverNow } from './server';

const two = (value: number): string => String(value).padStart(2, '0');

/** A moment in milliseconds, written as the form says: Y, M, D, h, m and s stand for its parts. */
function dateText(ms: number, form: string): string {
  const date = serverDate(ms);
  const parts: Record<string, string> = {
    Y: String(date.getFullYear()),
    M: two(date.getMonth() + 1),
    D: two(date.getDate()),
    h: two(date.getHours()),
    m: two(date.getMinutes()),
    s: two(date.getSeconds()),
  };
  return form.replace(/[YMDhms]/g, (part) => parts[part] ?? part);
}

const MONTH_TO_MINUTE = 'M-D h:m';
const YEAR_TO_MINUTE = `Y-${MONTH_TO_MINUTE}`;

/** The server's time, and times as texts. */
export const DateUtil = {
  font_4: MONTH_TO_MINUTE,
  font_6: YEAR_TO_MINUTE,

  serverNow,

  getTimeStrHMS: (seconds: number) => clockText(seconds),
  getTimeStr: (seconds: number) => clockText(seconds),
  getTimeStr2: (seconds: number) => clockText(seconds),
  getTimeLeft: (seconds: number) => clockText(seconds),
  getTimeStrYMDHM: (ms: number, form = YEAR_TO_MINUTE) => dateText(ms, form),
  getTimeStrMDHM: (ms: number, form = MONTH_TO_MINUTE) => dateText(ms, form),

  getLeftTimeStr2: (seconds: number, units = 4) => countdownText(seconds, { units }),
  getLeftTimeStr3: (seconds: number, units = 3, pad = true) =>
    countdownText(seconds, { from: 'hours', units, pad }),
  getLeftTimeStr4: (seconds: number) => clockText(seconds, 'minutes'),
  getLeftTimeStr5: (seconds: number) => countdownText(seconds, { units: 1 }),
  getLeftTimeStr7: (seconds: number) => (seconds > 0 ? `${Math.floor(seconds / 60)}分钟` : '--'),
  getLeftTimeStr8: (seconds: number) => countdownText(seconds, { units: 2 }),
  getLeftTimeStr9: (seconds: number, units: number) => countdownText(seconds, { units }),

  /** Midnight before the character was made, in milliseconds. */
  createZeroTime: () => new Date(gd.player.roleCreateTime * 1000).setHours(0, 0, 0, 0),

  daysDiff: daysBetween,

  /** Whether a moment in milliseconds lies in the server's current day. */
  judgeToday: (ms: number) => ms >= gd.serv.curZeroTime && ms < gd.serv.curZeroTime + DAY_MS,

  /** 1 while the event of the day runs, else 0. */
  checkDailyState: (id: number | string) => (isRunning(id) ? 1 : 0),

  /** Seconds until an event of the day opens (0) or ends (1); negative once that has passed. */
  getActivityForeshow: (event: DailyEvent, edge: 0 | 1) => secondsUntil(event, edge === 1 ? 'end' : 'start'),
};
