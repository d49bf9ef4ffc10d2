import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Ferocious-beast challenges. */
export const XiongshouModel = defineModel('XiongshouModel', 278, {
  requests: {
    1: [],
    2: [f('beastId', varInt)],
    5: [],
    6: [f('checked', varInt)],
  },
  replies: {
    3: {
      duplicate: list(varInt),
      reward: list(varInt),
      startTime: records(keyValue),
      complete: records(keyValue),
    },
    4: varInt,
    7: varInt,
  },
});
