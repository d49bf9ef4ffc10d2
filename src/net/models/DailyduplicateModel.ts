import { defineModel, f } from '../defineModel';
import { boolean, list, string, varInt } from '../fields';

/** Daily instances: dice guessing and the library. */
export const DailyduplicateModel = defineModel('DailyduplicateModel', 206, {
  requests: {
    2: [f('value', varInt)],
    4: [],
    6: [],
    8: [f('guess', varInt)],
    9: [f('value', varInt)],
    11: [f('instanceId', varInt), f('sweep', boolean)],
  },
  replies: {
    1: { freeCount: varInt, payCount: varInt },
    3: { wave: varInt, monsterNum: varInt },
    5: { count: varInt, buyCount: varInt },
    7: { guessCorrect: varInt, guessInCorrect: varInt, currentTouZiNumber: varInt },
    10: varInt,
    12: { param: list(string), sweep: boolean },
  },
});
