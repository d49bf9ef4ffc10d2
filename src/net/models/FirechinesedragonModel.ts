import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

/** The fire-qilin exploration. */
export const FirechinesedragonModel = defineModel('FirechinesedragonModel', 208, {
  requests: {
    1: [],
    2: [f('instanceId', varInt)],
  },
  journeys: [1],
  replies: {
    3: varInt,
  },
});
