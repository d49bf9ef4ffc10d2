import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

/** The summoned pet. */
export const SlaveModel = defineModel('SlaveModel', 86, {
  requests: {
    // 1 follow, 2 fight, 3 hold, 4 rest.
    1: [f('command', varInt)],
  },
  replies: {
    2: { state: varInt, endTime: varInt },
    // The server second at which it revives.
    4: varInt,
  },
});
