import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** What became of lighting a node. */
export const Tempered = { BAG_FULL: 1, FAILED: 2, DONE: 3 } as const;

/** Rebirth, holy-dragon tempering and the general purchase gifts of the activity pages. */
export const ZhuanshengModel = defineModel('ZhuanshengModel', 273, {
  requests: {
    1: [],
    3: [],
    4: [],
    5: [f('activityId', varInt), f('giftId', varInt)],
    6: [f('activityId', varInt)],
    9: [f('activityId', varInt), f('giftId', varInt), f('choice', varInt)],
  },
  replies: {
    2: { zhuanSheng: varInt, canZhuanSheng: varInt, zhuanShengPoint: records(keyValue), mapId: list(varInt) },
    7: { activityId: varInt, info: records(keyValue), ziXuan: records(keyValue), buyTime: records(keyValue) },
    8: varInt,
  },
});
