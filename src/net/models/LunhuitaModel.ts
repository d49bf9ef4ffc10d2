import { defineModel } from '../defineModel';
import { string, varInt } from '../fields';

/** The reward for the whole tower. */
export const SamsaraReward = { NONE: 0, READY: 1, CLAIMED: 2 } as const;

/** The samsara tower. */
export const LunhuitaModel = defineModel('LunhuitaModel', 240, {
  requests: {
    1: [],
    3: [],
    5: [],
    6: [],
  },
  journeys: [3],
  replies: {
    2: {
      layer: varInt,
      count: varInt,
      recState: varInt,
      totalCount: varInt,
      landID: varInt,
      condition: string,
      reward: string,
    },
    4: varInt,
    7: { state: varInt, cfgID: varInt },
  },
});
