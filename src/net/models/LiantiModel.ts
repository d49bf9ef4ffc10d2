import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Body refining and its boss. */
export const LiantiModel = defineModel('LiantiModel', 268, {
  requests: {
    1: [],
    3: [f('type', varInt)],
    5: [f('type', varInt), f('targetId', long)],
  },
  replies: {
    2: { lianTiInfo: records(keyValue), bossKillCount: varInt, pack: list(varInt) },
    4: { type: varInt, cfgId: varInt },
  },
});
