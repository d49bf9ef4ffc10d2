import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';

const line = { type: varInt, cfgId: varInt };
const wash = { index: varInt, oldLingGenXiLianBean: records(line), newLingGenXiLianBean: records(line) };

/** Spirit-root washing. */
export const LinggenxilianModel = defineModel('LinggenxilianModel', 223, {
  requests: {
    // `mode` is 1 for the normal wash, 2 for the high-grade one.
    1: [f('index', varInt), f('mode', varInt), f('locked', list(varInt))],
    2: [f('index', varInt)],
    4: [],
    6: [f('value', varInt)],
  },
  replies: {
    3: wash,
    5: records(wash),
  },
});
