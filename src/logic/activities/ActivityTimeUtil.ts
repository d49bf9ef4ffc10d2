import { gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { DAY_MS, DAY_SECONDS, ENDLESS, secondsLeft, serverDate, serverNow } from '../time/server';
import type { ActivityRow } from './running';

/** When an activity runs. */
export interface TimeWindow {
  /** Its period, or for weekly ones the words before a countdown. */
  timelimit: string;
  /** Seconds to its end; 0 or less once it has ended. */
  timedis: number;
  /** Its end in server seconds. */
  endtime: number;
  /** It has begun; a window of days is also closed again at its end. */
  open: boolean;
}

/** How the columns of an activity name its days. */
const DayCount = { OPENING: 1, MERGE: 2, ROLE: 3, PUSHED_ROLE: 14 } as const;
const ROLE_DAYS = 6;
const COUNTDOWN = '活动倒计时：';
/** The server counts the days of a month by the clock of Beijing. */
const BEIJING_MS = 8 * 3600 * 1000;

const dateText = (ms: number): string => {
  const date = serverDate(ms);
  return `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日${date.getHours()}时${date.getMinutes()}分`;
};

function dayWindow(start: number, end: number): TimeWindow {
  const timedis = secondsLeft(end / 1000);
  return {
    timelimit: `${dateText(start)} —— ${dateText(end)}`,
    timedis,
    endtime: end / 1000,
    open: timedis > 0 && start < serverNow(),
  };
}

function getTimeByTypeDay(
  startDay: number,
  endDay: number,
  base: number = DayCount.OPENING,
  activityId = 0,
): TimeWindow | undefined {
  const { openTime, hefuTime, openDay, createDay } = gd.serv;
  if (base === DayCount.PUSHED_ROLE) {
    const pushed = gd.openings.getRoleActivityData(activityId);
    return pushed ? dayWindow(pushed.open * 1000, pushed.end * 1000) : undefined;
  }
  const from = base === DayCount.MERGE ? hefuTime : openTime;
  const last = base === DayCount.ROLE ? openDay - createDay + endDay : endDay;
  return dayWindow(from + (startDay - 1) * DAY_MS, from + last * DAY_MS);
}

function getTimeByTimestamp(start: number, end: number): TimeWindow {
  return {
    timelimit: `${dateText(start * 1000)} - ${dateText(end * 1000)}`,
    timedis: secondsLeft(end),
    endtime: end,
    open: serverNow() >= start * 1000,
  };
}

/** The weekly window that runs today, to the end of its last weekday. */
function getTimeByWeekend(_startWeekday: number, endWeekday: number): TimeWindow {
  const { curWeekDay, curZeroTime } = gd.serv;
  const endtime = curZeroTime / 1000 + DAY_SECONDS * Math.max(1, endWeekday - curWeekDay + 1);
  return { timelimit: COUNTDOWN, timedis: secondsLeft(endtime), endtime, open: true };
}

type Rule = (row: ActivityRow) => TimeWindow | undefined;

const openingDays: Rule = (row) => getTimeByTypeDay(row.startTime, row.overTime);
const fixedTime: Rule = (row) => getTimeByTimestamp(row.fixStartTime, row.fixOverTime);

/** The rules of `timeType`. */
const rules: Record<number, Rule> = {
  1: openingDays,
  2: (row) => getTimeByTypeDay(row.startTime, row.overTime, DayCount.MERGE),
  3: fixedTime,
  5: fixedTime,
  8: fixedTime,
  11: fixedTime,
  // New servers have it in their first days, older ones at a time of their own.
  4: (row) => {
    const { openTime } = gd.serv;
    const isNew = row.fixStartTime * 1000 <= openTime && openTime <= row.fixOverTime * 1000;
    return isNew ? openingDays(row) : getTimeByTimestamp(row.showFixStart, row.showFixOver);
  },
  [ROLE_DAYS]: (row) => getTimeByTypeDay(row.startTime, row.overTime, DayCount.ROLE),
  7: ({ id }) => {
    const pushed = gd.openings.conditionActivityExt[id];
    return pushed && getTimeByTimestamp(pushed.beginTime, pushed.endTime);
  },
  13: ({ fixStartTime, fixOverTime, startTime, overTime }) => {
    const { curWeekDay, openDay } = gd.serv;
    const isToday = curWeekDay === fixStartTime || curWeekDay === fixOverTime;
    return isToday && startTime <= openDay && openDay <= overTime
      ? getTimeByWeekend(fixStartTime, fixOverTime)
      : { timelimit: COUNTDOWN, timedis: 0, endtime: 0, open: false };
  },
  14: ({ id, startTime, overTime }) => getTimeByTypeDay(startTime, overTime, DayCount.PUSHED_ROLE, id),
  15: ({ startTime, overTime }) => {
    const today = new Date(serverNow() + BEIJING_MS);
    const midnight = (month: number, day: number) =>
      (Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + month, day) - BEIJING_MS) / 1000;
    return getTimeByTimestamp(
      midnight(0, startTime),
      Math.min(midnight(0, overTime + 1), midnight(1, 1)) - 1,
    );
  },
};

/** When activities run, by the time rule of their rows. */
export const ActivityTimeUtil = {
  /** Nothing for a rule that isn't known, or that waits for the server's word. */
  checkActivityLastTime(row: ActivityRow): TimeWindow | undefined {
    return rules[row.timeType]?.(row);
  },

  /** Whether it runs now for this character. */
  checkActivityState(row: ActivityRow): boolean {
    const window = ActivityTimeUtil.checkActivityLastTime(row);
    const hasBegun = row.timeType !== ROLE_DAYS || gd.serv.createDay >= row.startTime;
    return !!window?.open && window.timedis > 0 && hasBegun;
  },

  /** Whether a goal that the server has not told of counts as reached. */
  checkActivityReach(goal: { conditions: string }): boolean {
    return !!goal.conditions && checkCondition(goal.conditions);
  },

  /** When an activity runs, as players read it; nothing for weekly ones. */
  periodOf(row: ActivityRow): string {
    const { timelimit = '', timedis = 0 } = ActivityTimeUtil.checkActivityLastTime(row) ?? {};
    if (timedis > ENDLESS) return '长期开放';
    return timelimit === COUNTDOWN ? '' : timelimit;
  },

  /** What its page and the rules window say of an activity. */
  getActivtyDesc(row: ActivityRow): string {
    const period = row.timeText || ActivityTimeUtil.periodOf(row);
    const lines = [period && `活动时间：${period}`, row.description];
    return lines.filter((line) => line !== '').join('\n');
  },
};
