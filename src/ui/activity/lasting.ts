import type { ActivityRow } from '#logic/activities/running';
import { DAY_SECONDS } from '#logic/time/server';

/** The activity with the days that its page stays longer than its last one. */
export function lasting(row: ActivityRow): ActivityRow {
  const more = row.showtime ? Math.max(0, row.showtime / DAY_SECONDS - 1) : 0;
  return { ...row, overTime: row.overTime + more };
}
