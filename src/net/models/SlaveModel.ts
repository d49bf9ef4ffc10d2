import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const PetCommand = { FOLLOW: 1, FIGHT: 2, HOLD: 3, REST: 4 } as const;

/** The summoned pet. */
export const SlaveModel = defineModel('SlaveModel', 86, {
  requests: {
    1: [f('command', varInt)],
  },
  replies: {
    2: { state: varInt, endTime: varInt },
    // The server second at which it revives.
    4: varInt,
  },
});
