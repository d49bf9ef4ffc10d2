import { defineModel, f } from '../defineModel';
import { list, string, varInt } from '../fields';

/** Auto-patrol settings. */
export const AutopatrolModel = defineModel('AutopatrolModel', 288, {
  requests: {
    1: [],
    2: [f('id', varInt), f('value', varInt)],
    3: [f('id', varInt)],
    5: [],
  },
  replies: {
    4: { setType: list(string), setPatrolMap: list(string), jiHuo: varInt, randomCount: varInt },
  },
});
