import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityPop } from './hubs/ActivityPop';
import { OpeningPop } from './hubs/OpeningPop';

/** The hubs of activities, and what has a window of its own. */
export const windows: WindowTable = {
  470: OpeningPop,
  536: ActivityPop,
};
