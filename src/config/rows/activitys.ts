import { conditions, id, int, record, text } from '../shapes';

/** An activity. What `param` means depends on the page that shows it. */
export const activitys = record({
  id: int,
  name: text,
  group: int,
  /** Which page shows it. */
  showType: int,
  activityType: int,
  /** The first day on which it runs. */
  startTime: int,
  param: text,
  remarks: text,
  conditions: conditions,
  /** Further activities on the same page, "id#id". */
  showGroup: text,
  /** 1: its tab shows the red dot of the activity. */
  remind: int,
  /** 1: it has no tab. */
  isNotShow: int,
  /** The time rule: how the columns below are read. */
  timeType: int,
  overTime: int,
  /** A fixed time in seconds; for weekly activities two weekdays. */
  fixStartTime: int,
  fixOverTime: int,
  /** A second fixed time. */
  showFixStart: int,
  showFixOver: int,
  /** The least number of days between the opening and the second time. */
  showOverTime: int,
  /** Its place among the tabs. */
  index: int,
  /** The skin and the corner picture of its tab. */
  btnSkin: text,
  iconName: text,
  /** Pictures joined by "&"; "banner_", "bg_" and "title_" say where they go. */
  picture: text,
  description: text,
  link: text,
  timeText: text,
  interfaceEffects: text,
  langId: id('lang'),
  advertisement: text,
  openConditions: conditions,
  // Investments after a merge of servers: which merge they belong to, 0 for any, and a further condition.
  hftime: int,
  superconditon: conditions,
  /** How long a fund can be bought, in seconds since its first day; 0 without an end. */
  showtime: int,
  /** The activity that follows. */
  nextAct: id('activitys'),
});
