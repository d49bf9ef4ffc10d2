import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';
import { magicCircles } from '../records/magicCircles';

/** Formations, footprints and formation souls. */
export const MagiccircleModel = defineModel('MagiccircleModel', 245, {
  requests: {
    1: [],
    // `type` is 1 for the formation, 3 for the footprints, others for formation souls.
    2: [f('type', varInt)],
    4: [f('taskId', varInt)],
    5: [f('rewardId', varInt)],
  },
  replies: {
    3: magicCircles,
  },
});
