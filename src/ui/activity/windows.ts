import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityPop } from './hubs/ActivityPop';

/** The hubs of activities, and what has a window of its own. */
export const windows: WindowTable = {
  536: ActivityPop,
};
