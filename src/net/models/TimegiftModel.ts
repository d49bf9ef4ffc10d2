import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';

/** Timed gift offers. */
export const TimegiftModel = defineModel('TimegiftModel', 276, {
  requests: {
    2: [],
  },
  replies: {
    1: records({ configId: varInt, count: varInt, time: varInt }),
  },
});
