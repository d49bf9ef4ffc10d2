import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Servers joined in one group. */
export const CrossModel = defineModel('CrossModel', 84, {
  requests: { 1: [], 3: [f('param', varInt)] },
  journeys: [3],
  replies: {
    2: records({ sid: varInt, mapId: varInt }),
    // 1 while the servers are joined.
    6: varInt,
  },
});
