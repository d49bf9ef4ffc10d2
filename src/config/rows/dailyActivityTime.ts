import { int, record, text } from '../shapes';

/** When an event of the day runs. */
export const dailyActivityTime = record({
  id: int,
  activityType: int,
  param: text,
  /** The server days on which it runs during the first week, "#"-joined. */
  serviceTime: text,
  /** "0": days count from the opening even after servers were merged. */
  mergeTime: text,
  serviceStart: int,
  serviceFinish: int,
  /** 1 to 7 for Monday to Sunday, "#"-joined; empty for every day. */
  weekday: text,
  /** Minutes after midnight. */
  startTime: int,
  overTime: int,
});
