import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Advancement of fashion and shield. */
export const ShengjieModel = defineModel('ShengjieModel', 253, {
  requests: {
    1: [f('type', varInt)],
    2: [],
  },
  replies: {
    3: records({ type: varInt, cfgId: varInt }),
  },
});
