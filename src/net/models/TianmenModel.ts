import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

/** The heaven-gate time. */
export const TianmenModel = defineModel('TianmenModel', 214, {
  requests: {
    2: [f('value', varInt)],
  },
  journeys: [2],
  replies: {
    1: varInt,
  },
});
