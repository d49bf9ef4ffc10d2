import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Equipment awakening: a level by equipment type. */
export const JuexingModel = defineModel('JuexingModel', 272, {
  requests: {
    1: [],
    3: [f('equipType', varInt)],
  },
  replies: {
    2: records(keyValue),
  },
});
