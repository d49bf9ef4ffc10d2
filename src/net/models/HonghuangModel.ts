import { defineModel, f } from '../defineModel';
import { boolean, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** The primordial world: bosses, stamina, offers and privileges. */
export const HonghuangModel = defineModel('HonghuangModel', 275, {
  requests: {
    2: [],
    4: [f('itemId', varInt), f('count', varInt)],
    5: [f('bossId', varInt)],
    6: [],
    8: [f('bossId', varInt)],
    10: [],
    12: [f('giftId', varInt)],
    13: [f('mapId', varInt)],
    14: [],
    16: [f('privilegeId', varInt)],
    17: [],
    19: [],
    21: [],
    23: [f('sweepId', varInt), f('useToken', boolean)],
  },
  replies: {
    1: records(keyValue),
    7: { honghuangTime: varInt, hundunTime: varInt },
    9: records(keyValue),
    11: { beanList: records(keyValue), zuoQiCount: varInt },
    15: records({ configId: varInt, overdueTime: varInt, count: varInt }),
    18: records({ configId: varInt, progress: varInt, call: boolean }),
    20: records(keyValue),
    22: varInt,
    24: records(keyValue),
  },
});
