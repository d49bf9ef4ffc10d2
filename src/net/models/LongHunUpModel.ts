import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Dragon-soul levels by type. */
export const LongHunUpModel = defineModel('LongHunUpModel', 286, {
  requests: {
    2: [f('type', varInt)],
    3: [],
  },
  replies: {
    1: records(keyValue),
  },
});
