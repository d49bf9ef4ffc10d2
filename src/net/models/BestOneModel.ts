import { defineModel } from '../defineModel';
import { boolean, ignored, long, records, string, varInt } from '../fields';

const fight = { areaId: varInt, round: varInt, rid: long, roleName: string, win: boolean };

/** The best-one tournament. */
export const BestOneModel = defineModel('BestOneModel', 165, {
  requests: {},
  replies: {
    2: { state: varInt, endTime: varInt },
    4: records({ rank: varInt, rid: long, roleName: string, score: varInt }),
    7: { killCount: varInt, score: varInt },
    // The knock-out fights of one area, of all areas and of the finals.
    10: records(fight),
    15: records(fight),
    16: varInt,
    20: records(fight),
    24: varInt,
    ...ignored(22, 23),
  },
});
