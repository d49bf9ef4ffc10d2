import { defineModel, f } from '../defineModel';
import { records, string, varInt } from '../fields';

/** Divine-might breakthroughs. */
export const ShenweitupoModel = defineModel('ShenweitupoModel', 243, {
  requests: {
    2: [f('value', varInt)],
    3: [],
  },
  replies: {
    1: { yaZhiLevel: varInt, beans: records({ type: varInt, level: varInt, cfgId: varInt }), desc: string },
  },
});
