import { hasMark } from '#logic/activities/pageMarks';
import type { ActivityRow } from '#logic/activities/running';

/** Whether the tab of an activity has a red dot. */
export const tabMark = (row: ActivityRow): boolean => hasMark(row);
