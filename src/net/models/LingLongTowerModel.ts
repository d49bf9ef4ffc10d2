import { defineModel, f } from '../defineModel';
import { boolean, list, records, varInt } from '../fields';

/** The dice tower. */
export const LingLongTowerModel = defineModel('LingLongTowerModel', 200, {
  requests: {
    1: [],
    2: [],
    3: [],
    4: [f('value1', varInt), f('value2', varInt)],
    8: [],
    10: [f('value', varInt)],
  },
  replies: {
    5: {
      leftCount: varInt,
      curDuplicateId: varInt,
      curTower: varInt,
      commonCount: varInt,
      godCount: varInt,
      cardEndTime: varInt,
      duplicateIdRecordClear: list(varInt),
      duplicateIdRecordUnClear: list(varInt),
    },
    6: { num: varInt, type: varInt, nextDupId: varInt },
    7: {
      count: varInt,
      curIndex: varInt,
      isRotate: boolean,
      dialList: records({ index: varInt, itemId: varInt, count: varInt, state: varInt }),
    },
    9: { canLayer: varInt, rewardedLayers: list(varInt) },
  },
});
