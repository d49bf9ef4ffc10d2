import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** The demon-refining furnace. */
export const LianyaohuModel = defineModel('LianyaohuModel', 287, {
  requests: {
    1: [],
    3: [f('itemId', long), f('slot', varInt)],
    4: [f('slot', varInt)],
    5: [],
    6: [f('stageId', varInt)],
    7: [f('slot', varInt)],
  },
  replies: {
    2: {
      lianYaoHu: varInt,
      lianYaoHuPrivilege: varInt,
      LianYaoHuBean: records({
        lianYaoHuIndex: varInt,
        itemId: varInt,
        endTime: varInt,
        reward: records(keyValue),
      }),
      levelReward: list(varInt),
    },
  },
});
