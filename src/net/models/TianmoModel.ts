import { defineModel, f } from '../defineModel';
import { list, records, string, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Heavenly-demon tasks and the health of their leaders. */
export const TianmoModel = defineModel('TianmoModel', 251, {
  requests: {
    1: [],
    3: [f('taskId', varInt)],
  },
  replies: {
    2: { taskInfo: records(keyValue), reward: list(varInt) },
    4: {
      hpList: records(keyValue),
      mapCfgId: varInt,
      monsterList: list(string),
      monsterTimeList: list(string),
    },
  },
});
