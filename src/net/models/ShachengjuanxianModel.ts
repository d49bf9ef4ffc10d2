import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/** Castle donations and the vault draw. */
export const ShachengjuanxianModel = defineModel('ShachengjuanxianModel', 234, {
  requests: {
    1: [f('activityId', varInt), f('amount', varInt)],
    2: [f('activityId', varInt)],
    4: [f('activityId', varInt)],
  },
  replies: {
    3: {
      count: varInt,
      oldcount: varInt,
      mergeCount: varInt,
      shaChengJuanXianBean: records({ uid: long, name: string, count: varInt, time: varInt, rank: varInt }),
      baoKuReward: list(varInt),
    },
  },
});
